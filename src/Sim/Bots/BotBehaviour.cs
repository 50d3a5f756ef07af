namespace Gorvash.Sim;

/// <summary>A bot hero's strategies, AI assets and the input it produces.</summary>
[FrameData(643)]
public partial struct BotBehaviour : IComponent
{
    /// <summary>When the bot releases its definitive technique.</summary>
    public eDefinitiveTechniqueStrategy definitiveStrategy;
    /// <summary>How the bot chooses where to go.</summary>
    public ePathfindingType pathfindingType;
    /// <summary>How the bot buys relics.</summary>
    public eShoppingStrategy shoppingStrategy;
    /// <summary>How the bot moves relative to its target.</summary>
    public eTargetMovementStrategy targetMovementStrategy;
    /// <summary>Whether the bot steers the hero. False for a player's hero.</summary>
    public bool IsActive;
    /// <summary>Asset with the initial blackboard values of the bot's AI.</summary>
    public AssetRef<AIBlackboardInitializer> blackboardInitializer;
    /// <summary>Root of the bot's behaviour tree.</summary>
    public AssetRef<BTRoot> btRoot;
    /// <summary>Agent configuration used for the bot's paths.</summary>
    public AssetRef<NavMeshAgentConfig> NavMeshAgentConfig;
    /// <summary>The entity the bot is after.</summary>
    public EntityRef CurrentTarget;
    /// <summary>The input the bot produces for this tick.</summary>
    public Input Input;

    /// <summary>Starts the behaviour tree and fills its blackboard. Call this once the hero has its stats.</summary>
    public readonly void Initialize(Frame frame, EntityRef hero)
    {
        frame.GetOrAdd<BTAgent>(hero).Start(frame, btRoot);
        ref var blackboard = ref frame.GetOrAdd<AIBlackboard>(hero);
        if (frame.Find(blackboardInitializer) is { } values) blackboard.Fill(frame, values);

        frame.Get<NavMeshSteeringAgent>(hero).MaxSpeed = StatsHelper.GetCurrentValueWithModifiers(frame, hero, EStatType.MaxSpeed);
    }
}

/// <summary>How a bot chooses where to go.</summary>
public enum ePathfindingType : byte
{
    RANDOM = 0,
    LESSER_COST = 1,
    CLOSEST_ENEMY = 2,
    SEEK_WEAKEST_CHARACTER_PHASE_2 = 3,
}

/// <summary>How a bot moves relative to its target.</summary>
public enum eTargetMovementStrategy : byte
{
    NONE = 0,
    AVOID_ENTITIES_ABSOLUTE = 1,
    FIGHT_WEAKEST_CHARACTER = 2,
}

/// <summary>When a bot releases its definitive technique.</summary>
public enum eDefinitiveTechniqueStrategy : byte
{
    NONE = 0,
    ALWAYS = 1,
}

/// <summary>How a bot buys relics.</summary>
public enum eShoppingStrategy : byte
{
    NONE = 0,
    SINGLE_RELIC = 1,
    RANDOM = 2,
    PRIORITIZE_UPGRADE = 3,
}
