namespace Gorvash.Sim;

/// <summary>A creature of the waves. It goes for the nearest hero, and its own body is its attack.</summary>
[FrameData(757)]
public partial struct Enemy : IComponent
{
    /// <summary>How the enemy steers.</summary>
    public AssetRef<AIData> AI;
    /// <summary>Id of its enemy data asset.</summary>
    public QStringUtf8_27 DataId;

    public readonly EnemyData? GetEnemyData(Frame frame) => frame.FindDynamic<EnemyData>(DataId);
}

/// <summary>One kind of enemy: its stats and skills, and the reward for defeating it.</summary>
[AssetKind(199)]
public sealed class EnemyData : Asset
{
    const int PointsOfAPrize = 50;

    public int SoulsOnDefeat;
    public int PointsOnDefeat;
    public List<InitialStatValue> InitialStatValues = [];
    public QStringUtf8_27[] SkillDataIds = [];

    /// <summary>The enemy yields so many points that bots go out of their way for it.</summary>
    public bool IsPrize => PointsOnDefeat >= PointsOfAPrize;
}

/// <summary>Values that are the same for all enemies.</summary>
[AssetKind(197)]
public sealed class EnemyCommonData : Asset
{
    public const string ENEMY_COMMON_DATA_ID = "ENEMY_LIMITS";

    public Dictionary<EStatType, StatLimit> StatLimits = [];
}

/// <summary>How an enemy steers.</summary>
[AssetKind(89)]
public abstract class AIData : Asset
{
    /// <summary>Returns the direction in which to walk, of length 1, or zero to stay.</summary>
    public abstract FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition);
}
