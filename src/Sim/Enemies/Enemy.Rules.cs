namespace Gorvash.Sim;

public partial struct Enemy
{
    public const string PrototypeFolder = "Resources/DB/Enemies/Entities/";

    /// A hero whose weighted distance is this or more goes unnoticed.
    static readonly FP Unnoticed = FP.FromRaw(int.MaxValue);

    static readonly QStringUtf8_27 CommonDataId = EnemyCommonData.ENEMY_COMMON_DATA_ID;

    /// Ready to fight, but not yet placed or announced.
    public static EntityRef Create(Frame frame, EntityPrototype prototype)
    {
        var enemy = frame.Create(prototype);
        frame.Get<Enemy>(enemy).Initialize(frame, enemy);
        return enemy;
    }

    /// Later steps read what earlier ones set up.
    public readonly void Initialize(Frame frame, EntityRef enemy)
    {
        if (GetEnemyData(frame) is not { } data || frame.FindDynamic<EnemyCommonData>(CommonDataId) is not { } common) return;

        StatsHelper.SetUp(frame, enemy, data.InitialStatValues, common.StatLimits);
        frame.Get<StatusStats>(enemy).Initialize(frame, enemy);
        frame.Get<Movement>(enemy).Initialize(frame, enemy);

        var bite = AttackHelpers.GetAutoAttackConfigurationFromEntityStats(frame, enemy, isMelee: true);
        AttackCreationHelpers.ConfigureEnemyAttack(frame, enemy, enemy, bite);

        if (data.SkillDataIds.Length > 0) frame.GetOrAdd<SkillsController>(enemy).Initialize(frame, enemy, data.SkillDataIds);
    }

    public readonly void OnSpawn(Frame frame, EntityRef enemy, Transform2D place)
    {
        frame.Get<Transform2D>(enemy) = place;
        frame.Events.EnemySpawned(enemy, DataId);
    }

    public readonly void Tick(Frame frame, EntityRef enemy)
    {
        if (frame.Find(AI) is not { } ai) return;

        var position = frame.Get<Transform2D>(enemy).Position;
        var direction = ai.Decide(frame, enemy, position, GetTargetPosition(frame, position));
        frame.Get<Movement>(enemy).SteerAndMove(frame, enemy, direction);
    }

    /// Its skills go with it.
    public static void Dispose(Frame frame, EntityRef enemy)
    {
        if (frame.TryGet<SkillsController>(enemy, out var skills)) skills.Value.Dispose(frame, enemy);
        frame.Destroy(enemy);
    }

    /// Where the hero stands who attracts it most; the middle of the arena when there is none.
    public static FPVector2 GetTargetPosition(Frame frame, FPVector2 position) =>
        frame.TryGet<Transform2D>(GetTarget(frame, position), out var target) ? target.Value.Position : FPVector2.Zero;

    /// Of heroes who attract it alike, the later one.
    public static EntityRef GetTarget(Frame frame, FPVector2 position)
    {
        var target = EntityRef.None;
        var least = Unnoticed - FP.Epsilon;
        foreach (var hero in frame.With<Character, Health, Transform2D>())
        {
            if (frame.Get<Health>(hero).IsDead) continue;

            var distance = GetDistance(frame, position, frame.Get<Transform2D>(hero).Position, hero);
            if (distance > least) continue;

            target = hero;
            least = distance;
        }
        return target;
    }

    static FP GetDistance(Frame frame, FPVector2 sourcePosition, FPVector2 targetPosition, EntityRef target) =>
        FPVector2.DistanceSquared(sourcePosition, targetPosition)
        * StatsHelper.GetCurrentValueWithModifiers(frame, target, EStatType.EnemyDistanceMultiplier);
}
