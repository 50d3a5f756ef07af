namespace Gorvash.Shell;

// Whether something may be built: free workers, the limits set by the main building, and costs.
sealed partial class BuildingsController
{
    /// <summary>How many workers of a kind the finished buildings house.</summary>
    public int CalculateWorkerCapacity(string worker) => Sites
        .Where(site => site.Data.Level >= 0 && site.Holds(worker))
        .Sum(site => site.Template.ResourceStorage.NearestRow(site.Data.Level));

    public int CalculateWorkersInUse(string worker) => Sites.Count(site => site.Data.IsBuilding && site.Template.WorkerRequired == worker);

    /// <summary>
    /// Returns whether a worker is free, by the number in the warehouse.
    /// With `recordOperation`, it also returns false, and records why, if as many workers are in use as the buildings house.
    /// </summary>
    public bool IsWorkerAvailable(string worker, bool recordOperation = false)
    {
        var (inUse, capacity) = (CalculateWorkersInUse(worker), CalculateWorkerCapacity(worker));
        if (recordOperation && inUse >= capacity)
            return Refuse(new BuildingErrors("", "", Time).GenerateAllWorkersUsedError(inUse, capacity, Resources.Get(worker)));

        return Resources.Get(worker) > 0;
    }

    public void UseWorker(string worker) => Resources.Spend(worker, 1);

    public void FreeWorker(string worker) => Resources.Store(worker, 1);

    public bool RequiresWorker(string templateId) => GetTemplate(templateId) is { WorkerRequired: not (ResourceStaticModel.None or null) };

    public bool HasEnoughResources(string resource, int amount) =>
        resource == ResourceStaticModel.None || Resources.Get(resource) >= amount;

    public int GetMainBuildingRequirement(string templateId, int level) =>
        GetTemplate(templateId)?.MainBuildingRequirement.NearestRow(level) ?? 0;

    public bool CanBeBuiltByQuantity(string templateId) => GetData(MainBuildingId) is { } main
        && QuantityOf(templateId) < GetTemplate(templateId)?.MaxPerMainBuildingLevel.NearestRow(main.Level);

    public bool CanBeBuiltByLevel(string templateId, int level) =>
        GetData(MainBuildingId)?.Level >= GetMainBuildingRequirement(templateId, level);

    /// <summary>
    /// Returns whether the costs can be paid. Unlike the operations, this treats "none" as a resource with an amount of 0.
    /// </summary>
    public bool CanBeBuiltByResources(string templateId, int level) =>
        GetTemplate(templateId) is { } template && Totals(Costs(template, level)).All(cost => Resources.Get(cost.Resource) >= cost.Amount);

    static ResourceAmount[] Costs(BuildingStaticModel template, int level) =>
    [
        new(template.BuildResource1.Row(level), template.BuildCost1.Row(level)),
        new(template.BuildResource2.Row(level), template.BuildCost2.Row(level)),
    ];

    /// <summary>Adds up costs in the same resource, since both must be paid from it.</summary>
    static IEnumerable<ResourceAmount> Totals(ResourceAmount[] costs) =>
        costs.GroupBy(cost => cost.Resource, (resource, parts) => new ResourceAmount(resource, parts.Sum(part => part.Amount)));

    bool CanPay(ResourceAmount[] costs) => Totals(costs).All(cost => HasEnoughResources(cost.Resource, cost.Amount));

    bool LacksWorker(BuildingStaticModel template) => RequiresWorker(template.Id) && !IsWorkerAvailable(template.WorkerRequired);

    bool MainBuildingAllows(Site site, int level)
    {
        if (site.Data.Id == MainBuildingId) return true;
        if (IsIdAvailable(MainBuildingId)) return Refuse(Errors(site).GenerateMissingMainBuildingError);

        return CanBeBuiltByLevel(site.Template.Id, level) || Refuse(Errors(site).GenerateInvalidMainBuildingLevelError);
    }
}
