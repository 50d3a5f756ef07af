namespace Gorvash.Sim;

public static class SystemSetup
{
    /// <summary>Systems tick in this order, and signals reach them in this order; the rules depend on both.</summary>
    public static SystemBase[] CreateSystems() =>
    [
        new PhysicsSystem(),
        new NavigationSystem(),
        new PresenceSystem(),
        new StatisticsSystem(),
        new GameplaySystemsGroup(
            new PlayerJoiningSystem(),
            new InputSystem(),
            new CommandsSystem(),
            new EnemySpawnSystem(),
            new EnemySystem(),
            new StatsSystem(),
            new StatusStatsSystem(),
            new AlteredStatesSystem(),
            new InvincibilitySystem(),
            new ShieldSystem(),
            new AttackSystem(),
            new HealthSystem(),
            new MovementSystem(),
            new NavMeshCostModifierSystem(),
            new DetectionSystem(),
            new AutoAttackSystem(),
            new TechniqueSystem(),
            new DefinitiveTechniqueSystem(),
            new AttackGeneratorSystem(),
            new MatchTimerSystem(),
            new ShopSystem(),
            new CopyMovementSystem(),
            new GamePhasesSystem(),
            new BoostersSystem(),
            new BotsSystem()),
        new InjectAssetSystem(),
        new ScheduleSystem(),
        new NavMeshNavigationSystem(),
        new PlayerConnectionSystem(),
        new CharacterSpawnSystem(),
        new InventorySystem(),
        new CharacterSystem(),
        new SkillsSystem(),
        new DoorSystem(),
        new TriggerAreaSystem(),
        new PlayerWallsSystem(),
        new GameOverSystem(),
        new DynamicAssetsSystem(),
    ];
}
