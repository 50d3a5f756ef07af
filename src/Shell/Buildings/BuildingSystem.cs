namespace Gorvash.Shell;

/// <summary>
/// Runs the shared rules on the client. The rules change the dynamic model's own building records, but only a copy of the account's
/// amounts: the copy is refreshed before each operation, and the account is changed afterwards from the operation's record.
/// </summary>
sealed partial class BuildingSystem(
    BuildingsController rules,
    IWarehouse<Building> warehouse,
    IGameStaticModel staticModel,
    IGameDynamicModel dynamicModel,
    IAnalyticsProvider analytics,
    UserController user,
    ServerTimeController serverTime,
    CallFactory callFactory,
    TimeProvider clock,
    Random chance)
{
    public IEnumerable<Building> Buildings => warehouse;

    /// <summary>Must run before anything else, and may run again.</summary>
    public void Init()
    {
        rules.Clear();
        rules.SetTemplates(staticModel.Buildings.Select(staticModel.GetBuilding).OfType<BuildingStaticModel>());
        rules.SetData(dynamicModel.Buildings.Values);

        // A new warehouse, so that no definition of an earlier document stays behind.
        rules.Resources = new ResourcesWarehouse();
        rules.Resources.InitWithArray(staticModel.GetResourcesArray());
    }

    /// <summary>Forgets the buildings until the next `Init`.</summary>
    public void Clear() => rules.Clear();

    public void UpdateTime() => rules.UpdateTime(serverTime.GetServerTimestamp());

    public void Update()
    {
        UpdateTime();
        foreach (var resource in staticModel.Resources) rules.Resources.Set(resource, user.GetResourceAmount(resource));
    }

    public int GetMaxCapacity(string resource) =>
        Math.Max(rules.CalculateMaxCapacity(resource), rules.Resources.GetDefinition(resource)?.MinWarehouseCapacity ?? 0);

    public string GetNewBuildingId(string templateId) =>
        templateId == rules.MainBuildingId ? templateId : RandomIdGenerator.GenerateNewId(clock, chance);

    /// <summary>Returns whether the build is due, by the time of the last operation or `UpdateTime`.</summary>
    public bool CheckBuildCompletion(string id) => rules.CheckBuildCompletion(id);

    public int CalculateBuildRemainingTime(string id, int level)
    {
        UpdateTime();
        return rules.CalculateBuildRemainingTime(id, level);
    }

    public int CalculateRemainingBoostTime(string id)
    {
        UpdateTime();
        return rules.CalculateRemainingBoostTime(id);
    }

    public bool UpdateBoostState(string id)
    {
        Update();
        return rules.UpdateBoostState(id);
    }

    void Spend(BuildingOperationRecord record)
    {
        foreach (var (resource, amount) in Moved(record)) user.SpendResource(resource, amount);
    }

    /// <summary>Gives resources back, up to the capacity. An account that already holds more is reduced to the capacity.</summary>
    void Refund(BuildingOperationRecord record)
    {
        foreach (var (resource, amount) in Moved(record))
            user.AddResourceAmount(resource, Math.Min(amount, GetMaxCapacity(resource) - user.GetResourceAmount(resource)));
    }

    void Track(ResourceEvent.EType kind, string itemType, string itemId, BuildingOperationRecord record)
    {
        foreach (var (resource, amount) in Moved(record)) analytics.SendEvent(new ResourceEvent(kind, itemType, itemId, amount, resource));
    }

    static IEnumerable<ResourceAmount> Moved(BuildingOperationRecord record) => record.Moved.Where(moved => moved.Amount != 0);
}
