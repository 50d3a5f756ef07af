namespace Gorvash.Sim;

public partial struct Enemy
{
    public const string PrototypeFolder = "Resources/DB/Enemies/Entities/";

    static readonly QStringUtf8_27 CommonDataId = EnemyCommonData.ENEMY_COMMON_DATA_ID;

    /// <summary>Creates an enemy that is ready to fight. `OnSpawn` then places and announces it.</summary>
    public static EntityRef Create(Frame frame, EntityPrototype prototype)
    {
        var enemy = frame.Create(prototype);
        frame.Get<Enemy>(enemy).Initialize(frame, enemy);
        return enemy;
    }

    /// <summary>Sets up the enemy's components. The order matters: later steps read what earlier ones set up.</summary>
    public readonly void Initialize(Frame frame, EntityRef enemy)
    {
        if (GetEnemyData(frame) is not { } data || frame.FindDynamic<EnemyCommonData>(CommonDataId) is not { } common) return;

        StatsHelper.SetUp(frame, enemy, data.InitialStatValues, common.StatLimits);
        frame.Get<StatusStats>(enemy).Initialize(frame, enemy);
        frame.Get<Movement>(enemy).Initialize(frame, enemy);

        var bite = AttackHelpers.GetAutoAttackConfigurationFromEntityStats(frame, enemy, isMelee: false);
        AttackCreationHelpers.ConfigureEnemyAttack(frame, enemy, enemy, bite);

        if (data.SkillDataIds.Length > 0) frame.GetOrAdd<SkillsController>(enemy).Initialize(frame, enemy, data.SkillDataIds);
    }

    public readonly void OnSpawn(Frame frame, EntityRef enemy, Transform2D place)
    {
        frame.Get<Transform2D>(enemy) = place;
        frame.Events.EnemySpawned(enemy, DataId);
    }

    internal readonly void Tick(Frame frame, EntityRef enemy, ReadOnlySpan<Lure> lures)
    {
        if (frame.Find(AI) is not { } ai) return;

        var position = frame.Get<Transform2D>(enemy).Position;
        var direction = ai.Decide(frame, enemy, position, Lure.Strongest(lures, position).Position);
        frame.Get<Movement>(enemy).SteerAndMove(frame, enemy, direction);
    }

    /// <summary>Destroys the enemy and its skills.</summary>
    public static void Dispose(Frame frame, EntityRef enemy)
    {
        if (frame.TryGet<SkillsController>(enemy, out var skills)) skills.Value.Dispose(frame, enemy);
        frame.Destroy(enemy);
    }

    /// <summary>Position of the hero that attracts an enemy at `position` most, or the middle of the arena if there is none.</summary>
    public static FPVector2 GetTargetPosition(Frame frame, FPVector2 position) => Lure.Strongest(Lure.All(frame), position).Position;

    public static EntityRef GetTarget(Frame frame, FPVector2 position) => Lure.Strongest(Lure.All(frame), position).Hero;
}
