namespace Gorvash.Sim;

/// A bot hero's strategies, AI assets and the input it produces.
[FrameData(643)]
public partial struct BotBehaviour : IComponent
{
    /// When the bot releases its definitive technique.
    public eDefinitiveTechniqueStrategy definitiveStrategy;
    /// How the bot chooses where to go.
    public ePathfindingType pathfindingType;
    /// How the bot buys relics.
    public eShoppingStrategy shoppingStrategy;
    /// How the bot moves relative to its target.
    public eTargetMovementStrategy targetMovementStrategy;
    /// The bot is driven by its behaviour.
    public bool IsActive;
    /// Asset with the initial blackboard values of the bot's AI.
    public AssetRef<AIBlackboardInitializer> blackboardInitializer;
    /// Root of the bot's behaviour tree.
    public AssetRef<BTRoot> btRoot;
    /// Agent configuration used for the bot's paths.
    public AssetRef<NavMeshAgentConfig> NavMeshAgentConfig;
    /// The entity the bot is after.
    public EntityRef CurrentTarget;
    /// The input the bot produces for this tick.
    public Input Input;

    /// Once the hero has its stats.
    public readonly void Initialize(Frame frame, EntityRef hero)
    {
        frame.GetOrAdd<BTAgent>(hero).Start(frame, btRoot);
        ref var blackboard = ref frame.GetOrAdd<AIBlackboard>(hero);
        if (frame.Find(blackboardInitializer) is { } values) blackboard.Fill(frame, values);

        frame.Get<NavMeshSteeringAgent>(hero).MaxSpeed = StatsHelper.GetCurrentValueWithModifiers(frame, hero, EStatType.MaxSpeed);
    }
}

/// How a bot chooses where to go.
public enum ePathfindingType : byte
{
    RANDOM = 0,
    LESSER_COST = 1,
    CLOSEST_ENEMY = 2,
    SEEK_WEAKEST_CHARACTER_PHASE_2 = 3,
}

/// How a bot moves relative to its target.
public enum eTargetMovementStrategy : byte
{
    NONE = 0,
    AVOID_ENTITIES_ABSOLUTE = 1,
    FIGHT_WEAKEST_CHARACTER = 2,
}

/// When a bot releases its definitive technique.
public enum eDefinitiveTechniqueStrategy : byte
{
    NONE = 0,
    ALWAYS = 1,
}

/// How a bot buys relics.
public enum eShoppingStrategy : byte
{
    NONE = 0,
    SINGLE_RELIC = 1,
    RANDOM = 2,
    PRIORITIZE_UPGRADE = 3,
}
