using Gorvash.Economy;
using Gorvash.Server;

namespace Gorvash.Robot;

/// Notes each match that a player is paid for, together with the pay: both are saved, or neither.
sealed class Receipts : MatchPayout
{
    /// The keys of their rooms, in the order in which they were paid.
    public static List<string> Of(Server.Player player) => player.Data.Private<List<string>>("receipts");

    protected override void Pay(Call call, Server.Player player, FinishedMatch match, MultiplayerMatchResultModel result) =>
        Of(player).Add(match.Entry.Room);
}
