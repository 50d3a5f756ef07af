namespace Gorvash.Server;

/// <summary>Leaves a running match. Disconnecting costs the same, but the player would only learn of it at the next sign-in.</summary>
sealed class ForfeitMatch() : PlayerCommand(Wire.ForfeitMatch.Path)
{
    public override bool AsksReferee => true;

    public override void Run(Call call, Player player)
    {
        var (entry, room) = MatchEntry.Open(call, player);
        entry.Untold = null;
        var isPlaying = room.HasOthersThan(player.Id) && !room.Verdicts.ContainsKey(player.Id);
        if (isPlaying && room.VerdictOnLeaving is { } verdict) Forfeit.Charge(call, player, entry, verdict);
    }
}
