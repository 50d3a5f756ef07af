namespace Gorvash.Sim;

/// Fills the free slots with bots and walks their trees, also in a pause: that is when they shop.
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

        if (CharacterCreatorHelper.CreateCharacterEntity(frame, bot.CharacterDataId, slot, bot) != EntityRef.None)
            frame.Global.CreatedBots++;
    }
}
