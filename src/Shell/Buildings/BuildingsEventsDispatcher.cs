namespace Gorvash.Shell;

readonly record struct BuildingCreatedEvent(Building Building) : IMessageBusEvent;

readonly record struct BuildingFinishedEvent(Building Building) : IMessageBusEvent;

/// <summary>While enabled, checks the buildings every second, finishes those that are due, and tells the bus what has changed.</summary>
sealed class BuildingsEventsDispatcher(IWarehouse<Building> buildings, IMessageBus bus, BuildingSystem buildingSystem) : ITickable
{
    const float CheckCycle = 1;

    readonly Dictionary<string, bool> _wasBuilding = [];
    float _timeElapsed;
    bool _isEnabled;

    public void Enable()
    {
        _isEnabled = true;
        _timeElapsed = 0;
    }

    public void Disable() => _isEnabled = false;

    public void Tick(float deltaTime)
    {
        if (!_isEnabled) return;
        if (_timeElapsed < CheckCycle)
        {
            _timeElapsed += deltaTime;
            return;
        }

        _timeElapsed = 0;
        CheckForEvents();
    }

    public void CheckForEvents()
    {
        foreach (var building in buildings.ToList())
        {
            if (!_wasBuilding.TryGetValue(building.Id, out var wasBuilding)) bus.Notify(new BuildingCreatedEvent(building));
            else if (building.IsBuilding ? TryFinish(building) : wasBuilding) bus.Notify(new BuildingFinishedEvent(building));
        }

        UpdateHistory();
    }

    /// <summary>Remembers the buildings as they are, so that the next check doesn't take them for new ones.</summary>
    public void UpdateHistory()
    {
        foreach (var building in buildings) _wasBuilding[building.Id] = building.IsBuilding;
    }

    bool TryFinish(Building building) => buildingSystem.CalculateBuildRemainingTime(building.Id, building.Level + 1) <= 0
        && buildingSystem.FinishBuild(building.Id) == ErrorCodes.BuildingsNone;
}
