namespace Gorvash.Sim;

/// <summary>Fills free slots with bots and runs their behaviour trees, also while the match is paused, because bots shop then.</summary>
public sealed class BotsSystem : SystemFor<BotBehaviour, BTAgent>, ISignalOnAllPlayerAssetDataReceived
{
    public override void Initialize(Frame frame) => CharacterBotCreatorHelper.FillWithBots(frame);

    public void OnAllPlayerAssetDataReceived(Frame frame) => frame.Global.PathfindingDepth = 10;

    protected override void Tick(Frame frame, EntityRef bot, ref BotBehaviour behaviour, ref BTAgent tree) => tree.Update(frame, bot);
}

public static class CharacterBotCreatorHelper
{
    public const string BOT_PREFIX = "BOT_";

    public static void FillWithBots(Frame frame)
    {
        var config = frame.RuntimeConfig;
        if (!config.FillWithBots) return;

        for (var i = 0; i < config.BotsAmount; i++) CreateBot(frame, config.FirstBotIndex + i);
    }

    public static void CreateBot(Frame frame, int slot)
    {
        if (frame.FindDynamic<BotData>(BOT_PREFIX + CharacterConstants.GetPlayerId(slot)) is not { } bot) return;

        var hero = CharacterCreatorHelper.Assemble(frame, bot.CharacterDataId, slot);
        if (!hero.IsValid) return;

        Botify(frame, hero, bot);
        frame.Signals.OnSpawnCharacter(hero);
        frame.Get<BotBehaviour>(hero).Initialize(frame, hero);
        frame.Global.CreatedBots++;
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
