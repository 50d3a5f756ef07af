namespace Gorvash.Sim;

/// Fills the free slots with bots and walks their trees, also in a pause: that is when they shop.
public sealed class BotsSystem : SystemFor<BotBehaviour, BTAgent>, ISignalOnAllPlayerAssetDataReceived
{
    public override void Initialize(Frame frame) => CharacterBotCreatorHelper.FillWithBots(frame);

    public void OnAllPlayerAssetDataReceived(Frame frame) => frame.Global.PathfindingDepth = 10;

    protected override void Tick(Frame frame, EntityRef bot, ref BotBehaviour behaviour, ref BTAgent tree) => tree.Update(frame, bot);
}
