using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>
/// The rules for one player's buildings. The same templates, buildings, amounts and clock give the same outcome on client and server.
/// An operation returns whether it succeeded. The reason or the amounts are then in <see cref="LastOperation"/>.
/// </summary>
sealed partial class BuildingsController
{
    readonly Dictionary<string, BuildingStaticModel> _templates = [];
    readonly Dictionary<string, BuildingDynamicModel> _buildings = [];
    readonly Dictionary<string, int> _quantities = [];

    /// <summary>The main building is known by its own id, not by its template.</summary>
    public string MainBuildingId { get; set; } = "MAIN_BUILDING";

    public ResourcesWarehouse Resources { get; set; } = new();

    /// <summary>In seconds. Only <see cref="UpdateTime"/> moves it.</summary>
    public int Time { get; private set; }

    public BuildingOperationRecord LastOperation { get; private set; } = new();

    public void UpdateTime(int seconds) => Time = seconds;

    public void Init(string json)
    {
        foreach (var template in JsonConvert.DeserializeObject<BuildingStaticModel[]>(json) ?? [])
        {
            _templates[template.Id] = template;
            _quantities[template.Id] = 0;
        }
    }

    public void SetTemplates(IEnumerable<BuildingStaticModel> list)
    {
        foreach (var template in list) _templates[template.Id] = template;
    }

    /// <summary>
    /// Adds buildings. The rules change these records themselves, not copies. A building that is already known is skipped.
    /// </summary>
    public void SetData(IEnumerable<BuildingDynamicModel> list)
    {
        foreach (var building in list)
            if (_buildings.TryAdd(building.Id, building)) _quantities[building.TemplateId] = QuantityOf(building.TemplateId) + 1;
    }

    public void Clear()
    {
        ClearData();
        ClearTemplates();
    }

    public void ClearTemplates() => _templates.Clear();

    public void ClearData()
    {
        _buildings.Clear();
        _quantities.Clear();
    }

    /// <summary>Removes the building, but still counts it in `QuantityOf`. <see cref="Destroy"/> also stops counting it.</summary>
    public void RemoveData(string id) => _buildings.Remove(id);

    public int QuantityOf(string templateId) => _quantities.GetValueOrDefault(templateId);

    public BuildingStaticModel? GetTemplate(string templateId) => _templates.GetValueOrDefault(templateId);

    public BuildingDynamicModel? GetData(string id) => _buildings.GetValueOrDefault(id);

    public string TemplatesList() => $"[{string.Concat(_templates.Keys.Select(id => id + ","))}]";

    public static bool IsValidId(string id) => id.Any(char.IsAsciiLetter);

    public bool IsIdAvailable(string id) => !_buildings.ContainsKey(id);

    /// <summary>Returns how much of a resource fits into all finished buildings that store it without producing it.</summary>
    public int CalculateMaxCapacity(string resource) => Sites
        .Where(site => site.Data.Level >= 0 && site.Product == resource && site.Rate == 0)
        .Sum(site => site.Storage);

    /// <summary>How much of a resource waits inside buildings to be collected.</summary>
    public int CalculateCurrentAmount(string resource) => Sites.Where(site => site.Holds(resource)).Sum(site => site.Data.StoredResources);

    IEnumerable<Site> Sites =>
        _buildings.Values.Where(data => _templates.ContainsKey(data.TemplateId))
            .Select(data => new Site(data, _templates[data.TemplateId]));

    /// <summary>
    /// Finds a building with its template. If it can't, it records the reason and returns false.
    /// `isInWrongState` is checked before the template.
    /// </summary>
    bool TryFind(string id, [NotNullWhen(true)] out Site? site, Predicate<BuildingDynamicModel>? isInWrongState = null)
    {
        site = null;
        if (GetData(id) is not { } data) return Refuse(new BuildingErrors(id, null, Time).GenerateMissingDataError);

        var errors = new BuildingErrors(id, data.TemplateId, Time);
        if (isInWrongState?.Invoke(data) == true) return Refuse(errors.GenerateInvalidStateError);
        if (GetTemplate(data.TemplateId) is not { } template) return Refuse(errors.GenerateMissingTemplateError);

        site = new Site(data, template);
        return true;
    }

    BuildingErrors Errors(Site site) => new(site.Data.Id, site.Data.TemplateId, Time);

    bool Refuse(BuildingOperationRecord error)
    {
        LastOperation = error;
        return false;
    }

    bool Succeed(Site site, ResourceAmount[]? moved = null, int xp = 0) => Succeed(site.Data.Id, site.Data.TemplateId, moved, xp);

    bool Succeed(string? id, string templateId, ResourceAmount[]? moved = null, int xp = 0)
    {
        LastOperation = new BuildingOperationRecord
        {
            Success = true,
            ErrorCode = ErrorCodes.BuildingsNone,
            Time = Time,
            BuildingDataId = id,
            BuildingTemplateId = templateId,
            Moved = moved ?? [],
            Xp = xp,
        };
        return true;
    }

    /// <summary>A building beside its template.</summary>
    sealed record Site(BuildingDynamicModel Data, BuildingStaticModel Template)
    {
        public int NextLevel => Data.Level + 1;
        public int Experience => Template.ExperienceReward.Row(Data.Level);
        public long BoostEnd => (long)Data.BoostStartTime + Template.BoostDuration;

        public string Product => Template.ResourceProduced.Row(ProductionRow);
        public int Rate => Template.ResourceProduction.Row(ProductionRow);
        public int Storage => Template.ResourceStorage.Row(ProductionRow);
        public int BoostCost => Template.BoostCost.Row(ProductionRow);

        int ProductionRow => Template.ResourceProduction.Clamp(Data.Level);

        public bool Holds(string resource) => Template.ResourceProduced.Row(Template.ResourceStorage.Clamp(Data.Level)) == resource;

        public long DueTime(int level) => (long)Data.StartBuildTime + Template.BuildDuration.Row(level);
    }
}
