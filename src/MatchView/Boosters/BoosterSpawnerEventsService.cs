using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class BoosterSpawnerEventsListener(BoosterSpawnerViewData viewData, SimulationRunner runner) : IEntityEventsListener
{
    /// <summary>Shows the spawner as waiting only if a booster will still come. Some are unused at this number of players.</summary>
    public void OnInitialized(EntityRef entity)
    {
        var frame = runner.CurrentPredictedFrame;
        OnBoosterCooldownActive(frame.TryGetSingleton<BoosterSpawnersManager>(out var manager)
            && !manager.Value.HasSpawnedAllBoosters(frame)
            && frame.Resolve(manager.Value.GetBoosterSpawnGroupForCurrentPlayers(frame).BoosterSpawners).Contains(entity));
    }

    public void OnDisposed() { }

    public void OnBoosterCooldownActive(bool active) => viewData.SetIsBoosterInCooldown(active);
}

sealed class BoosterSpawnerEventModel(EntityRef entity, BoosterSpawnerViewData viewData, BoosterSpawnerEventsListener listener)
    : EntityEventModel<BoosterSpawnerEventsListener, BoosterSpawnerViewData>(entity, viewData, listener);

sealed class BoosterSpawnerEventsService(SimulationRunner runner)
    : EntityEventsService<BoosterSpawnerEventsListener, BoosterSpawnerEventModel, BoosterSpawnerViewData>(runner)
{
    protected override BoosterSpawnerEventsListener CreateListener(BoosterSpawnerViewData viewData) => new(viewData, Runner);

    protected override BoosterSpawnerEventModel CreateEntityModel(
        EntityRef entity, BoosterSpawnerViewData viewData, BoosterSpawnerEventsListener listener) => new(entity, viewData, listener);

    protected override void SubscribeToEvents() =>
        TryDistribution<EventBoosterSpawnerOnCooldown>(
            e => e.spawner, (spawner, e) => spawner.Listener.OnBoosterCooldownActive(e.isOnCooldown));
}
