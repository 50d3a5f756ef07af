namespace Gorvash.Sim;

/// A creature of the waves. It goes for the nearest hero, and its own body is its attack.
[FrameData(757)]
public partial struct Enemy : IComponent
{
    /// How it steers.
    public AssetRef<AIData> AI;
    /// Id of its enemy data asset.
    public QStringUtf8_27 DataId;

    public readonly EnemyData? GetEnemyData(Frame frame) => frame.FindDynamic<EnemyData>(DataId);
}

/// One kind of enemy: what it is made of, and what it yields.
[AssetKind(199)]
public sealed class EnemyData : Asset
{
    const int PointsOfAPrize = 50;

    public int SoulsOnDefeat;
    public int PointsOnDefeat;
    public List<InitialStatValue> InitialStatValues = [];
    public QStringUtf8_27[] SkillDataIds = [];

    /// Worth a detour.
    public bool IsPrize => PointsOnDefeat >= PointsOfAPrize;
}

/// What holds for all enemies.
public sealed class EnemyCommonData : Asset
{
    public const string ENEMY_COMMON_DATA_ID = "ENEMY_LIMITS";

    public Dictionary<EStatType, StatLimit> StatLimits = [];
}

/// How an enemy steers.
[AssetKind(89)]
public abstract class AIData : Asset
{
    /// A direction of length 1, or none.
    public abstract FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition);
}
