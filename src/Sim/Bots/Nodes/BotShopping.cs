namespace Gorvash.Sim;

/// <summary>Runs its child while the shop is open and this bot hasn't finished shopping.</summary>
public sealed class IsShopActive : BTDecorator
{
    protected override bool Check(in BTContext context) =>
        Shop.TryGetOpen(context.Frame, out var shop) && !shop.Value.IsPlayerReadyToFinish(context.Frame, context.Entity);
}

/// <summary>Waits for a random time before each purchase, unless players are waiting only for bots.</summary>
public sealed class ThinkBeforePurchase : RandomWaitDecorator
{
    protected override bool Check(in BTContext context) => BotShopHelper.IsKeepingPlayers(context.Frame) || base.Check(context);
}

public sealed class DecideShopAction : BTLeaf
{
    protected override BTStatus OnUpdate(in BTContext context)
    {
        if (!context.Frame.TryGet<BotBehaviour>(context.Entity, out var behaviour)) return BTStatus.Failure;

        BotShopHelper.DecideShopAction(context.Frame, context.Entity, behaviour.Value.shoppingStrategy);
        return BTStatus.Success;
    }
}

/// <summary>Marks the bot as ready if it has finished shopping, and then fails. Succeeds while the bot wants to go on.</summary>
public sealed class SetReadyIfNeeded : BTLeaf
{
    protected override BTStatus OnUpdate(in BTContext context)
    {
        var (frame, bot) = (context.Frame, context.Entity);
        if (!Shop.TryGetOpen(frame, out var shop)) return BTStatus.Failure;
        if (!BotShopHelper.IsReadyToFinishShopPhase(frame, bot, frame.Get<BotBehaviour>(bot).shoppingStrategy)) return BTStatus.Success;

        shop.Value.SetReadyToFinish(frame, bot);
        return BTStatus.Failure;
    }
}
