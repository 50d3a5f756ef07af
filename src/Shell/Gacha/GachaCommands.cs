/*
 * Runs the server side of chests and spins: it checks a request against the player's records and
 * the game data, takes any price and puts the granted prizes in the reply. ChestCommand.Run finds
 * the chest and checks its state, then the subclass's Run starts or opens it; the commands differ
 * in the state they expect and in whether the wait is paid for or must be over. Open ends with
 * Restock, which ChestUpkeep calls too. LaunchSpin stands apart and touches no chest. The rolls
 * and the new ids both draw on call.Chance.
 */
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>Makes sure that the player always has chests to open.</summary>
sealed class ChestUpkeep : Upkeep
{
    protected override void Run(Call call, Server.Player player) => ChestCommand.Restock(call, player);
}

/// <summary>A chest's id is also its key in its table. An opened one is replaced at once.</summary>
abstract class ChestCommand(string path) : PlayerCommand(path)
{
    /// <summary>Gives the player each chest that is missing. The free chest starts to open at once.</summary>
    public static void Restock(Call call, Server.Player player)
    {
        var shell = ShellContent.Current;
        foreach (var template in shell.Chests) AddIfMissing(call, player.Data.PlayerChests, template);
        // Start runs just for a free chest added now. For one that exists AddIfMissing returns
        // null, and its countdown goes on.
        if (AddIfMissing(call, player.Data.FreeChests, shell.FreeChest) is { } free) Start(call, free);
    }

    public sealed override void Run(Call call, Server.Player player)
    {
        var id = call.Parameters.Text(Wire.Chests.Id);
        var chest = player.Data.FreeChests.GetValueOrDefault(id) ?? player.Data.PlayerChests.GetValueOrDefault(id)
            ?? throw new Refusal(ErrorCodes.ChestsInvalidInstanceId, "the player has no such chest");
        // Keeps a second start from resetting the times of a running chest, and a finish from
        // working on a chest that was never started.
        if (chest.IsOpening != ExpectsOpening) throw new Refusal(ErrorCodes.ChestsInvalidState, "the chest is not in the state for that");

        Run(call, player, chest);
    }

    protected abstract bool ExpectsOpening { get; }

    protected abstract void Run(Call call, Server.Player player, ChestDynamicModel chest);

    protected static void Start(Call call, ChestDynamicModel chest)
    {
        chest.IsOpening = true;
        chest.StartOpenTime = DateTime.UnixEpoch.AddSeconds(call.Now);
        chest.FinishOpenTime = chest.StartOpenTime.AddSeconds(TemplateOf(call, chest).time_to_open);
    }

    /// <summary>
    /// Before the start this is the template's full time. After it the result shrinks and can pass
    /// below zero: a chest of 300 seconds started at 5000 has 10 left at 5290 and -10 at 5310.
    /// </summary>
    protected static int SecondsLeft(Call call, ChestDynamicModel chest) => chest.IsOpening
        ? (int)(chest.FinishOpenTime - DateTime.UnixEpoch).TotalSeconds - call.Now
        : TemplateOf(call, chest).time_to_open;

    protected static void SkipWait(Call call, Server.Player player, ChestDynamicModel chest)
    {
        var prices = call.Content.Prices;
        var price = prices.CalculateConversionToPremium(ResourceStaticModel.Time, SecondsLeft(call, chest));
        player.Account.Pay(prices.GetPremiumId(), price, ErrorCodes.ChestsNotEnoughResources);
    }

    protected static void Open(Call call, Server.Player player, ChestDynamicModel chest)
    {
        // TemplateOf throws here if the game data lacks the chest, which is before a prize is
        // granted or the record removed.
        call.Reply[Wire.Prizes] = call.Grant(player, ShellContent.Current.Roll(TemplateOf(call, chest).gacha, call.Chance));
        player.Data.FreeChests.Remove(chest.Id!);
        player.Data.PlayerChests.Remove(chest.Id!);
        // Has to follow the removals: AddIfMissing goes by template, and would take the opened
        // chest for one still waiting.
        Restock(call, player);
    }

    static ChestStaticModel TemplateOf(Call call, ChestDynamicModel chest) => call.Content.Model.chests.Find(chest.TemplateId)
        ?? throw new Refusal(ErrorCodes.ChestsInvalidTemplateId, $"the game data has no chest {chest.TemplateId}");

    static ChestDynamicModel? AddIfMissing(Call call, Dictionary<string, ChestDynamicModel> chests, string template)
    {
        // Compares templates, as each chest gets a new id. A template listed twice in shell.Chests
        // therefore still gives one chest.
        if (chests.Values.Any(chest => chest.TemplateId == template)) return null;

        var id = call.Chance.NextHex(32);
        return chests[id] = new ChestDynamicModel { Id = id, TemplateId = template };
    }
}

sealed class StartOpeningChest() : ChestCommand(Wire.Chests.StartOpen)
{
    protected override bool ExpectsOpening => false;

    protected override void Run(Call call, Server.Player player, ChestDynamicModel chest) => Start(call, chest);
}

abstract class OpenChestForGems(string path, bool isOpening) : ChestCommand(path)
{
    protected override bool ExpectsOpening => isOpening;

    protected override void Run(Call call, Server.Player player, ChestDynamicModel chest)
    {
        // Payment comes first, so if Pay throws, the chest is still in its table and nothing has
        // been granted.
        SkipWait(call, player, chest);
        Open(call, player, chest);
    }
}

sealed class OpenChestInstantly() : OpenChestForGems(Wire.Chests.OpenInstantly, isOpening: false);

sealed class FinishChestInstantly() : OpenChestForGems(Wire.Chests.FinishOpenInstantly, isOpening: true);

abstract class OpenChestWhenDue(string path) : ChestCommand(path)
{
    /// <summary>A client counts whole seconds from its sign-in, and so can be ahead by one.</summary>
    const int Grace = 1;

    protected override bool ExpectsOpening => true;

    protected override void Run(Call call, Server.Player player, ChestDynamicModel chest)
    {
        // With a finish at 1060, a request at 1059 has 1 second left and passes; one at 1058 has 2
        // and is refused.
        if (SecondsLeft(call, chest) > Grace) throw new Refusal(ErrorCodes.ChestsInvalidTime, "the chest is not open yet");

        Open(call, player, chest);
    }
}

sealed class FinishChest() : OpenChestWhenDue(Wire.Chests.FinishOpen);

sealed class FinishFreeChest() : OpenChestWhenDue(Wire.Chests.FinishOpenFree);

sealed class LaunchSpin() : PlayerCommand(Wire.LaunchSpin.Path)
{
    public override void Run(Call call, Server.Player player)
    {
        var spin = call.Content.Model.spins.Find(call.Parameters.Text(Wire.LaunchSpin.Spin))
            ?? throw new Refusal(ErrorCodes.SpinNotFound, "there is no such spin");
        if (!spin.active) throw new Refusal(ErrorCodes.SpinNotActive, "the spin is switched off");

        var now = DateTime.UnixEpoch.AddSeconds(call.Now);
        // The start is inclusive and the end exclusive: with an end_date of 12:00:00, a request at
        // 11:59:59 passes and one at 12:00:00 does not.
        if (now < spin.start_date || now >= spin.end_date) throw new Refusal(ErrorCodes.SpinInvalidDate, "the spin is not on offer now");

        // A spin without a resource costs nothing, whatever its amount says. The price is taken
        // before the roll, so a payment that throws gives no prizes.
        if (spin.resource is { } resource) player.Account.Pay(resource, spin.amount, ErrorCodes.SpinNotEnoughResources);
        call.Reply[Wire.Prizes] = call.Grant(player, ShellContent.Current.Roll(spin.gacha, call.Chance));
    }
}
