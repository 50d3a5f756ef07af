/*
 * Serves commands that act on one chest of a player. Run finds the chest by the id in the call,
 * checks that its state fits the command and hands it to the subclass's own Run, which can draw on
 * Start, SkipWait and Open. Changes go straight into the player's two tables of chests, and a
 * Refusal thrown on the way ends the command. Restock fills gaps in those tables from the
 * configured templates, and is also the last step of Open.
 */
namespace Gorvash.Server;

/// A chest's id is also its key in its table. An opened one is replaced at once.
abstract class ChestCommand(string path) : ShellCommand(path)
{
    /// The free chest needs no starting.
    public static void Restock(Call call, Player player)
    {
        var shell = call.Content.Shell!;
        foreach (var template in shell.Chests) AddIfMissing(player.Data.PlayerChests, template);
        // AddIfMissing gives null for a chest that was already there, so a free chest that is
        // running keeps its times.
        if (AddIfMissing(player.Data.FreeChests, shell.FreeChest) is { } free) Start(call, free);
    }

    public sealed override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.Chests.Id);
        var chest = player.Data.FreeChests.GetValueOrDefault(id) ?? player.Data.PlayerChests.GetValueOrDefault(id)
            ?? throw new Refusal(ErrorCodes.ChestsInvalidInstanceId, "the player has no such chest");
        if (chest.IsOpening != ExpectsOpening) throw new Refusal(ErrorCodes.ChestsInvalidState, "the chest is not in the state for that");

        Run(call, player, chest);
    }

    protected abstract bool ExpectsOpening { get; }

    protected abstract void Run(Call call, Player player, ChestDynamicModel chest);

    protected static void Start(Call call, ChestDynamicModel chest)
    {
        chest.IsOpening = true;
        chest.StartOpenTime = DateTime.UnixEpoch.AddSeconds(call.Now);
        chest.FinishOpenTime = chest.StartOpenTime.AddSeconds(TemplateOf(call, chest).time_to_open);
    }

    /// <summary>
    /// Counts to FinishOpenTime once the chest is started, and takes the template's full time
    /// before that. A chest of 60 seconds started at 1000 ends at 1060: at 1045 this gives 15, at
    /// 1061 it gives -1.
    /// </summary>
    protected static int SecondsLeft(Call call, ChestDynamicModel chest) => chest.IsOpening
        ? (int)(chest.FinishOpenTime - DateTime.UnixEpoch).TotalSeconds - call.Now
        : TemplateOf(call, chest).time_to_open;

    protected static void SkipWait(Call call, Player player, ChestDynamicModel chest)
    {
        var prices = call.Content.Prices;
        var price = prices.CalculateConversionToPremium(ResourceStaticModel.Time, SecondsLeft(call, chest));
        player.Account.Pay(prices.GetPremiumId(), price, ErrorCodes.ChestsNotEnoughResources);
    }

    protected static void Open(Call call, Player player, ChestDynamicModel chest)
    {
        call.Reply[Wire.Prizes] = call.Grant(player, call.Content.Shell!.Roll(TemplateOf(call, chest).gacha));
        // The chest must be gone before Restock looks, or its template would count as present and
        // no new chest would come. It can be in either table, so both are tried.
        player.Data.FreeChests.Remove(chest.Id!);
        player.Data.PlayerChests.Remove(chest.Id!);
        Restock(call, player);
    }

    static ChestStaticModel TemplateOf(Call call, ChestDynamicModel chest) => call.Content.Model.chests.Find(chest.TemplateId)
        ?? throw new Refusal(ErrorCodes.ChestsInvalidTemplateId, $"the game data has no chest {chest.TemplateId}");

    static ChestDynamicModel? AddIfMissing(Dictionary<string, ChestDynamicModel> chests, string template)
    {
        if (chests.Values.Any(chest => chest.TemplateId == template)) return null;

        var id = Secrets.NewId();
        return chests[id] = new ChestDynamicModel { Id = id, TemplateId = template };
    }
}
