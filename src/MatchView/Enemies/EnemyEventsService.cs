using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class EnemyEventModel(EntityRef entity, EnemyViewData viewData, EnemyEventsListener listener)
    : EntityEventModel<EnemyEventsListener, EnemyViewData>(entity, viewData, listener)
{
    /// <summary>Position at which hits on the enemy show their effects.</summary>
    public Vector3 ParticlesSpawnPosition => ViewData.ParticlesSpawnPosition.Position;
}

/// <summary>Passes events on to the presenters of the enemies that they concern.</summary>
sealed class EnemyEventsService(
    SimulationRunner runner, Func<EnemyViewData, EnemyEventsListener> listenerFactory, GameplayMatchCachedStateService standings)
    : FighterEventsService<EnemyEventsListener, EnemyEventModel, EnemyViewData>(runner)
{
    protected override EnemyEventsListener CreateListener(EnemyViewData viewData) => listenerFactory(viewData);

    protected override EnemyEventModel CreateEntityModel(EntityRef entity, EnemyViewData viewData, EnemyEventsListener listener) =>
        new(entity, viewData, listener);

    protected override void SubscribeToEvents()
    {
        base.SubscribeToEvents();
        Runner.Subscribe<EventEnemySpawned>(this, e => standings.OnEnemySpawned(e.DataId.ToSharedString()));
        TryDistribution<EventAttackCreated>(e => e.source, (enemy, e) =>
        {
            // An enemy's own body counts as an attack too, and is announced when the enemy spawns.
            if (e.attack != e.source) enemy.Listener.OnEnemyAttacks(enemy.EntityType, enemy.LastPosition);
        });
        TryDistribution<EventAttackImpact>(e => e.attack, (enemy, _) => enemy.Listener.OnEnemyTouches());
        TryDistribution<EventAttackStoppedByShield>(e => e.shieldEntity,
            (enemy, _) => enemy.Listener.OnShieldHit(enemy.EntityType, enemy.LastPosition));
        TryDistribution<EventEntityDamaged>(e => e.target,
            (enemy, e) => enemy.Listener.OnEnemyDamaged(e.sourceOfDamage, e.damage.ToFloat(), enemy.LastPosition));
        TryDistribution<EventEntityDefeated>(e => e.target, (enemy, e) =>
        {
            enemy.Listener.OnEnemyDefeated(enemy.EntityType, e.sourceOfLastDamage, enemy.LastPosition);
            UnregisterEntity(e.target);
        });
    }
}
