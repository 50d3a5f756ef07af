using Gorvash.Economy;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>Records each match that a player is paid for. The record is saved together with the pay: either both are, or neither.</summary>
sealed class Receipts : MatchPayout
{
    /// <summary>Returns the room keys of the matches that a player was paid for, in the order of payment.</summary>
    public static List<string> Of(Server.Player player) => player.Data.Private<List<string>>("receipts");

    protected override void Pay(Call call, Server.Player player, FinishedMatch match, MultiplayerMatchResultModel result) =>
        Of(player).Add(match.Entry.Room);
}
