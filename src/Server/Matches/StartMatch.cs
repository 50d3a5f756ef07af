namespace Gorvash.Server;

/// <summary>
/// Starts the room's match for all players. Only the room's master can do this. If the master is lost before the others know of the start,
/// the next master can start the match again.
/// </summary>
sealed class StartMatch() : PlayerCommand(Wire.StartMatch.Path)
{
    /// <summary>How long a match may last beyond its own length, since the relay waits for a player who is alone.</summary>
    const int PauseSeconds = 30 * 60;

    public override void Run(Call call, Player player)
    {
        var (own, room) = MatchEntry.Open(call, player);
        if (room.Seats.Count > 0) throw new Refusal(MatchErrorCodes.MATCH_ALREADY_STARTED, "the room's match has begun");
        if (room.Members is not [var master, ..] || master != player.Id)
            throw new Refusal(MatchErrorCodes.NOT_IN_A_MATCH, "the player is not the room's master");
        if (!MatchEntry.AreAllReady(room, call)) throw new Refusal(MatchErrorCodes.MATCH_NOT_READY_TO_START, "not all have prepared");
        if (call.Parameters.Flag(Wire.StartMatch.Friendly) != room.IsParty)
            throw Refusal.BadParameter(Wire.StartMatch.Friendly, "true for a party, and for no other room");

        var entries = MatchEntry.In(room, room.Members, call).Values;
        foreach (var entry in entries)
        {
            (entry.Match.readyToStart, entry.Match.startTime) = (true, call.Now);
            entry.Untold = new();
            entry.RivalElos = [.. entries.Where(other => other != entry).Select(other => other.Elo)];
            NoteUnderdog(entry, call.Content.Model.matchConfig[entry.Match.configId]);
        }

        var longest = call.Content.Model.matchConfig[own.Match.configId].matchDuration + PauseSeconds;
        room.Deadline = call.Relay.Now + TimeSpan.FromSeconds(longest);
        room.HasStarted = true;
        call.Reply[Wire.Match] = own.Match;
    }

    /// <summary>Bots have no trophies, so only people make somebody an underdog.</summary>
    static void NoteUnderdog(MatchEntry entry, GameMatchConfigStaticModel config)
    {
        if (entry.IsFriendly) return;

        var row = config.UnderdogRow(entry.Elo, entry.RivalElos);
        entry.Match.isUnderdog = row >= 0;
        entry.Match.underdogVictoryBonus = config.underdogVictoryBonus.Row(row);
        entry.Match.underdogLossBonus = config.underdogLossBonus.Row(row);
    }
}
