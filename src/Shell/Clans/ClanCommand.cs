namespace Gorvash.Server;

/// Every reply brings the account too: that is how a player learns of having been expelled.
abstract class ClanCommand(string path) : ShellCommand(path)
{
    protected const int LongestDescription = 200;

    public sealed override void Run(Call call, Player player)
    {
        player.Data.ShellNotes.ClansInView = Run(call, player, new Clans(call));
        call.Reply.Include(Wire.ShellTables.Clans);
        call.Reply.IncludeAccount();
    }

    /// Returns the clans that the reply describes, beside the player's own.
    protected abstract string[] Run(Call call, Player player, Clans clans);

    protected static Dictionary<string, string> VisualsOf(Call call) => call.Parameters.TextsByName(Wire.Clans.Visuals, most: 16);

    protected static ClanDynamicModel CheckIsNamed(Call call, ClanDynamicModel own) => own.Id == call.Parameters.Text(Wire.Clans.Id)
        ? own
        : throw new Refusal(ErrorCodes.ClanNotInClan, "the player is in another clan");
}
