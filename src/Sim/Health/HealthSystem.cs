namespace Gorvash.Sim;

/// <summary>Defeats entities that have no health left. Until this system runs, a skill can still restore their health.</summary>
public sealed class HealthSystem : GameplaySystem<Stats, Health>, ISignalOnPlayerDisconnected
{
    protected override void Tick(Frame frame, EntityRef entity, ref Stats stats, ref Health health)
    {
        if (!health.IsDead && Health.GetCurrentHealth(frame, entity) <= 0) EntityDefeated(frame, entity);
    }

    /// <summary>
    /// Defeats the hero of a player who leaves a running match. Before the start,
    /// `PlayerJoiningSystem` removes the hero instead. After the end, the places no longer change.
    /// </summary>
    public void OnPlayerDisconnected(Frame frame, PlayerRef player)
    {
        if (!frame.Global.AllPlayersReady || frame.Global.IsGameOver) return;

        foreach (var hero in frame.With<Character, PlayerLink, Health>())
        {
            ref var health = ref frame.Get<Health>(hero);
            if (frame.Get<PlayerLink>(hero).PlayerRef != player || health.IsDead) continue;

            // Nobody is paid for a hero whose player has left.
            health.sourceOfLastDamage = EntityRef.None;
            EntityDefeated(frame, hero);
        }
    }

    public static void EntityDefeated(Frame frame, EntityRef entity)
    {
        ref var health = ref frame.Get<Health>(entity);
        health.IsDead = true;
        var source = health.sourceOfLastDamage;

        frame.Events.EntityDefeated(entity, source);
        if (frame.TryGet<PlayerLink>(entity, out var loser))
        {
            if (frame.TryGet<PlayerLink>(source, out var winner))
                frame.Events.PlayerDefeatedByPlayer(loser.Value.PlayerRef, winner.Value.PlayerRef);
            else frame.Events.PlayerDefeatedByEnemy(loser.Value.PlayerRef);
        }
        frame.Signals.OnEntityDefeated(entity, source);
    }
}
