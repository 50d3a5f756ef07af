namespace Gorvash.Server;

/// Walking out of a match costs the trophies that falling at that moment would have. It pays nothing, whatever the place.
static class Forfeit
{
    /// False if the player had no such match open.
    public static bool Charge(Call call, Player player, Leaver leaver)
    {
        var entry = MatchEntry.Of(player);
        if (entry.Room != leaver.Room.Key || entry is not { HasStarted: true, IsReported: false, IsFriendly: false }) return false;

        entry.IsReported = true;
        var trophies = TrophyPayout.ByPlace(call.Content.Model, entry, leaver.Place, leaver.Room.Players);
        TrophyPayout.Book(player, entry, Math.Min(trophies, 0), bonus: 0);
        return true;
    }
}
