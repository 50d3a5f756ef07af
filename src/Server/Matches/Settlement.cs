namespace Gorvash.Server;

/// <summary>
/// Brings the referee's verdict to the player's account. A verdict is stored with the player's records as soon as it is known, so it
/// survives a restart of the server. It is paid when the client reports the match, or else with the next match or sign-in.
/// </summary>
static class Settlement
{
    /// <summary>
    /// Stores the verdict with the player's match. If the player has left others in the match, charges for that instead. Returns false if
    /// there is nothing to store.
    /// </summary>
    public static bool Note(Call call, Player player, RoomRecord room)
    {
        var latest = MatchEntry.Of(player);
        var entry = latest.Room == room.Key ? latest : Array.Find(latest.Unsettled, earlier => earlier.Room == room.Key);
        if (entry is null or { IsSettled: true } or { HasStarted: false }) return false;
        if (!room.Verdicts.TryGetValue(player.Id, out var verdict) || verdict.Hero != entry.Hero) return false;

        if (!verdict.HasLeft) entry.Verdict = verdict;
        else if (room.Deserters.Contains(player.Id)) Forfeit.Charge(call, player, entry, verdict);
        return true;
    }

    /// <summary>Pays for all matches that have a verdict. Returns the latest one's result, or null if there is nothing new.</summary>
    public static MultiplayerMatchResultModel? Pay(Call call, Player player)
    {
        if (call.Relay.Rooms.LastRoomOf(player.Id) is { } room) Note(call, player, room);
        var latest = MatchEntry.Of(player);
        foreach (var earlier in latest.Unsettled) Pay(call, player, earlier);
        latest.Unsettled = [.. latest.Unsettled.Where(earlier => !earlier.IsSettled)];
        return Pay(call, player, latest);
    }

    /// <summary>
    /// Returns the result of the player's latest match if the client doesn't know it yet: because it was restarted, or because it was out
    /// of touch. Otherwise returns null.
    /// </summary>
    public static MissedMatchModel? TellMissed(Call call, Player player, bool wasOutOfTouch = false)
    {
        var entry = MatchEntry.Of(player);
        if (entry.Untold is not { } missed) return null;

        // A party's match can be left without a call to the backend. A player who has done that needs no message about it.
        if (entry.IsFriendly && missed.position == 0 && !wasOutOfTouch) return null;

        var room = call.Relay.Rooms.LastRoomOf(player.Id);

        // A party stays in its room after the match, and leaving costs it no trophies. So only the verdict shows that its match is over.
        var isSettled = entry.IsSettled || (entry.IsFriendly && room?.Verdicts.ContainsKey(player.Id) == true);
        missed.goesOn = !isSettled && room?.Key == entry.Room && room.HasOthersThan(player.Id);
        if (!missed.goesOn) entry.Untold = null;
        return missed;
    }

    static MultiplayerMatchResultModel? Pay(Call call, Player player, MatchEntry entry)
    {
        if (entry is not { IsSettled: false, Verdict: { } verdict }) return null;

        entry.IsSettled = true;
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
