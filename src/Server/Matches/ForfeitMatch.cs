namespace Gorvash.Server;

/// Walks out of a running match. Hanging up would cost the same, but the player would only learn of it at the next sign-in.
sealed class ForfeitMatch() : PlayerCommand(Wire.ForfeitMatch.Path)
{
    public override void Run(Call call, Player player)
    {
        var (_, room) = MatchEntry.Open(call, player);
        if (room.StakeOf(player.Id) is { } place) Forfeit.Charge(call, player, new Leaver(player.Id, room, place));
    }
}
