/*
 * Gives one view of a building: its own state comes from the record, and its texts, sizes and
 * tables come from the template. Levels count from 0 and serve as indexes into the template's
 * tables. The methods take the level as a parameter, so a caller can ask about the next level as
 * well as the present one.
 */
namespace Gorvash.Shell;

/// <summary>
/// A building's record with its template. A level that the template doesn't list has the values of the nearest listed one.
/// </summary>
sealed class Building(BuildingStaticModel template, BuildingDynamicModel data) : IModel
{
    public BuildingStaticModel Template => template;
    public BuildingDynamicModel Data => data;

    public string Id => data.Id;
    public int Level => data.Level;

    /// <summary>The level as players count it, from 1.</summary>
    public int ShownLevel => data.Level + 1;

    /// <summary>
    /// This and the other state properties read the record at each call, so there is no second copy
    /// here to keep in step.
    /// </summary>
    public int StoredResources => data.StoredResources;
    public int LastProductionTime => data.LastProductionTime;
    public int StartBuildTime => data.StartBuildTime;
    public int BoostStartTime => data.BoostStartTime;
    public bool IsBuilding => data.IsBuilding;
    public bool IsBoosted => data.IsBoosted;

    /// <summary>
    /// Names the kind of building, which several buildings may share, while `Id` names this one.
    /// </summary>
    public string TemplateId => template.Id;
    public string Name => template.Name;
    public int Width => template.Width;
    public int Height => template.Height;
    public string? Category => template.Category;
    public string WorkerRequired => template.WorkerRequired;
    public int BoostDuration => template.BoostDuration;
    public double BoostFactor => template.BoostFactor;
    /// <summary>
    /// The last index of the table of durations: 5 rows give levels 0 to 4, which players see as 1
    /// to 5.
    /// </summary>
    public int MaxLevel => template.BuildDuration.Length - 1;

    /// <summary>
    /// With 5 rows, level 7 gives the duration of row 4. The other tables are read in the same way,
    /// each by its own length.
    /// </summary>
    public int GetBuildDuration(int level) => template.BuildDuration.NearestRow(level);
    public int GetExperienceReward(int level) => template.ExperienceReward.NearestRow(level);
    public int GetMainBuildingRequirement(int level) => template.MainBuildingRequirement.NearestRow(level);
    public string GetResourceProduced(int level) => template.ResourceProduced.NearestRow(level);
    public int GetResourceProduction(int level) => template.ResourceProduction.NearestRow(level);
    public int GetResourceStorage(int level) => template.ResourceStorage.NearestRow(level);
    public int GetBoostCost(int level) => template.BoostCost.NearestRow(level);
    /// <summary>
    /// The row is chosen by the main building's level and not by this building's own.
    /// </summary>
    public int GetMaxPerMainBuildingLevel(int mainBuildingLevel) => template.MaxPerMainBuildingLevel.NearestRow(mainBuildingLevel);

    /// <summary>Returns the resource of one of the level's two costs. `cost` is 0 or 1.</summary>
    public string GetBuildResource(int level, int cost) =>
        (cost switch { 0 => template.BuildResource1, 1 => template.BuildResource2, _ => null }).NearestRow(level);

    /// <summary>
    /// `cost` means the same here as in `GetBuildResource`: ask both with the same number to pair
    /// an amount with its resource.
    /// </summary>
    public int GetBuildCost(int level, int cost) =>
        (cost switch { 0 => template.BuildCost1, 1 => template.BuildCost2, _ => null }).NearestRow(level);
}
