namespace Gorvash.Sim;

public static class CharacterCreatorHelper
{
    /// Makes a slot's hero and hands it to the spawn rules. Yields no entity, and logs why, when data or prototype won't do.
    public static EntityRef CreateCharacterEntity(Frame frame, QStringUtf8_27 dataId, PlayerRef player, BotData? bot = null)
    {
        if (frame.FindDynamic<CharacterData>(dataId) is not { } data) return EntityRef.None;
        if (frame.Find(AssetRef<EntityPrototype>.Static(data.PrototypePath)) is not { } prototype) return EntityRef.None;

        var hero = frame.Create(prototype);
        frame.GetOrAdd<Character>(hero).DataId = dataId;
        frame.GetOrAdd<CharacterShopListGenerator>(hero).GeneratorDataId = data.ShopGeneratorId;
        frame.GetOrAdd<PlayerLink>(hero).PlayerRef = player;
        if (bot is not null) Botify(frame, hero, bot);

        frame.Signals.OnSpawnCharacter(hero);
        return hero;
    }

    public static void Botify(Frame frame, EntityRef hero, BotData bot)
    {
        ref var behaviour = ref frame.GetOrAdd<BotBehaviour>(hero);
        SetBotBehaviourParams(bot, ref behaviour);
        frame.GetOrAdd<NavMeshPathfinder>(hero).Config = behaviour.NavMeshAgentConfig;
        frame.Set(hero, new NavMeshNavigator { self = hero, state = eNavigationState.IDLE });
        frame.Set(hero, new NavMeshSteeringAgent());
        frame.GetOrAdd<AIDetection>(hero).IsActive = true;
        behaviour.IsActive = true;
    }

    public static void SetBotBehaviourParams(BotData bot, ref BotBehaviour behaviour)
    {
        behaviour.pathfindingType = bot.PathfindingType;
        behaviour.definitiveStrategy = bot.DefinitiveTechniqueStrategy;
        behaviour.shoppingStrategy = bot.ShoppingStrategy;
        behaviour.targetMovementStrategy = bot.TargetMovementStrategy;
        if (bot.Temper.IsValid) behaviour.blackboardInitializer = bot.Temper;
    }
}
