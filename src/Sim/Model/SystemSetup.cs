namespace Gorvash.Sim;

public static class SystemSetup
{
    /// Systems tick in this order, and signals reach them in this order; the rules depend on both.
    public static SystemBase[] CreateSystems() =>
    [
        new PresenceSystem(),
        new StatisticsSystem(),
        new GameplaySystemsGroup(
            new StatsSystem(),
            new StatusStatsSystem(),
            new AlteredStatesSystem(),
            new InvincibilitySystem(),
            new ShieldSystem(),
            new HealthSystem(),
            new MovementSystem(),
            new DefinitiveTechniqueSystem(),
            new CopyMovementSystem()),
        new CharacterSystem(),
    ];
}
