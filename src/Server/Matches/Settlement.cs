namespace Gorvash.Server;

/// <summary>
/// The way from the referee's verdict to the player's account. A verdict is noted with the player's records as soon as it is there,
/// so it outlives the server, and is paid when the client reports the match, or else at the latest with the next sign-in.
/// </summary>
static class Settlement
{
    /// <summary>Also charges who has left others in the lurch. False if there is nothing to note.</summary>
    public static bool Note(Call call, Player player, RoomRecord room)
    {
        var latest = MatchEntry.Of(player);
        var entry = latest.Room == room.Key ? latest : Array.Find(latest.Unsettled, earlier => earlier.Room == room.Key);
        if (entry is null or { IsReported: true } or { HasStarted: false }) return false;
        if (!room.Verdicts.TryGetValue(player.Id, out var verdict) || verdict.Hero != entry.Hero) return false;

        if (!verdict.HasLeft) entry.Verdict = verdict;
        else if (room.Deserters.Contains(player.Id)) Forfeit.Charge(call, player, entry, verdict);
        return true;
    }

    /// <summary>Returns what the latest match has brought. None if it is not over for the player, or has been settled.</summary>
    public static MultiplayerMatchResultModel? Pay(Call call, Player player)
    {
        if (call.Relay.Rooms.LastRoomOf(player.Id) is { } room) Note(call, player, room);
        var latest = MatchEntry.Of(player);
        foreach (var earlier in latest.Unsettled) Pay(call, player, earlier);
        latest.Unsettled = [.. latest.Unsettled.Where(earlier => !earlier.IsReported)];
        return Pay(call, player, latest);
    }

    /// <summary>What came of the latest match, if the game hasn't heard that yet: for one that starts anew, or was out of touch.</summary>
    public static MissedMatchModel? TellMissed(Call call, Player player, bool wasOutOfTouch = false)
    {
        var entry = MatchEntry.Of(player);
        if (entry.Untold is not { } missed) return null;

        // A party's match can be left without a word to the backend, and whoever has done that knows.
        if (entry.IsFriendly && missed.position == 0 && !wasOutOfTouch) return null;

        var room = call.Relay.Rooms.LastRoomOf(player.Id);

        // A party stays in the room, and plays for no trophies that could still be lost.
        var isSettled = entry.IsReported || (entry.IsFriendly && room?.Verdicts.ContainsKey(player.Id) == true);
        missed.goesOn = !isSettled && room?.Key == entry.Room && room.HasOthersThan(player.Id);
        if (!missed.goesOn) entry.Untold = null;
        return missed;
    }

    static MultiplayerMatchResultModel? Pay(Call call, Player player, MatchEntry entry)
    {
        if (entry is not { IsReported: false, Verdict: { } verdict }) return null;

        entry.IsReported = true;
        entry.Verdict = null;
        entry.Untold?.position = verdict.Place + 1;
        var result = MatchPayout.PayAll(call, player, new FinishedMatch(entry, verdict.Place, verdict.Players)
        {
            Statistics = verdict.Statistics,
            StatisticsMax = verdict.StatisticsMax,
            StatisticsRaw = verdict.StatisticsRaw,
        });
        entry.Untold?.points = result.gorvashPointsReward + SumOf(eResource.GORVASH_POINTS, result);
        entry.Untold?.coins = SumOf(eResource.MONEY, result);
        return result;
    }

    static int SumOf(eResource resource, MultiplayerMatchResultModel result) =>
        result.tasksPrizes.Concat(result.eloRankUpPrizes).Where(prize => prize.Json == resource.ToStaticId()).Sum(prize => prize.Value);
}
