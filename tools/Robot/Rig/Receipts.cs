using Gorvash.Economy;
using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>Notes each match that a player is paid for, together with the pay: both are saved, or neither.</summary>
sealed class Receipts : MatchPayout
{
    /// <summary>The keys of their rooms, in the order in which they were paid.</summary>
    public static List<string> Of(Server.Player player) => player.Data.Private<List<string>>("receipts");

    protected override void Pay(Call call, Server.Player player, FinishedMatch match, MultiplayerMatchResultModel result) =>
        Of(player).Add(match.Entry.Room);
}
