using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>
/// Compares what the referee has seen with what the players were paid. Each match that ended for a player must be paid once, unless the
/// server died before it could store that end.
/// </summary>
sealed class Books(GameClock clock, Findings findings)
{
    /// <summary>How far the referee can be behind the players, with a small reserve.</summary>
    static readonly TimeSpan LatestVerdict = TimeSpan.FromSeconds(2);

    readonly List<Page> _pages = [];

    /// <summary>Players who came to the ranking of a match that no server has started. Only tools can play such matches.</summary>
    readonly List<string> _unknown = [];

    /// <summary>One match, and the server on which it was played.</summary>
    sealed record Page(RoomRecord Room, RoomLedger Server)
    {
        /// <summary>The time at which each player came to the ranking, by the player's id.</summary>
        public Dictionary<string, TimeSpan> Finished { get; } = [];

        public TimeSpan? ServerDied { get; set; }

        public bool IsWrittenDown(string player) => !Server.News.Contains((player, Room));
    }

    /// <summary>Adds the matches that have just begun. Must be called before the referee takes them from the same queue.</summary>
    public void NoteBegun(RoomLedger server)
    {
        foreach (var room in server.Begun) _pages.Add(new Page(room, server));
    }

    /// <summary>Notes that a player has come to the ranking of a match.</summary>
    public void NoteFinished(string player, int matchSeed)
    {
        var page = _pages.FindLast(page => page.Room.Seed == matchSeed && page.Room.Seats.Contains(player));
        findings.NoteLine(LogLevel.Info, $"#Books# {player} has come to the ranking of match {page?.Room.Key ?? "unknown"}");
        if (page is null) _unknown.Add(player);
        else page.Finished.TryAdd(player, clock.Played);
    }

    /// <summary>
    /// Notes that a server was killed, or couldn't write when it ended. A server that stops normally judges every match before.
    /// </summary>
    public void NoteDeath(RoomLedger server)
    {
        foreach (var page in _pages.Where(page => page.Server == server)) page.ServerDied = clock.Played;
    }

    /// <summary>
    /// Reports matches of a player that weren't paid as they should be. The player must have signed in since the last match.
    /// </summary>
    public void Balance(string player, List<string> receipts)
    {
        var own = _pages.FindAll(page => page.Room.Seats.Contains(player));
        foreach (var page in own) Balance(page, player, receipts.Count(page.Room.Key.Equals));
        foreach (var key in receipts.Except(own.Select(page => page.Room.Key)))
            findings.Note(Fault.BalancesDiffer, $"{player} was paid for a match without a seat in it, {key}");
        if (_unknown.Contains(player))
            findings.Note(Fault.BalancesDiffer, $"{player} came to the ranking of a match that no server has begun");
    }

    void Balance(Page page, string player, int timesPaid)
    {
        var verdict = page.Room.Verdicts.GetValueOrDefault(player);
        var isDue = page.Room.HasStarted && verdict is { HasLeft: false };
        var what = $"{player}'s match {page.Room.Key}";
        if (timesPaid > 1) findings.Note(Fault.BalancesDiffer, $"{what} was paid {timesPaid} times");
        else if (timesPaid == 1 && !isDue)
            findings.Note(Fault.BalancesDiffer, $"{what} was paid, and the referee has seen {verdict?.ToString() ?? "no end of it"}");
        else if (timesPaid == 0 && isDue) ExplainDebt(page, player, what);
        else if (verdict is null && page.Finished.TryGetValue(player, out var seenAt)) ExplainSilence(page, what, seenAt);
    }

    void ExplainDebt(Page page, string player, string what)
    {
        if (page.ServerDied is { } end && !page.IsWrittenDown(player)) Lose($"{what} had ended, but not been written down", end);
        else findings.Note(Fault.BalancesDiffer, $"{what} was never paid");
    }

    /// <summary>Reports a match that has ended for the player, but not for the referee.</summary>
    void ExplainSilence(Page page, string what, TimeSpan seenAt)
    {
        if (page.Room.Match!.Record.Tick < MatchCase.ShortestMatchTicks) return;

        if (page.ServerDied is { } end && (end - seenAt).Duration() < LatestVerdict) Lose($"{what} had just come to its ranking", end);
        else findings.Note(Fault.BalancesDiffer, $"{what} came to a ranking, and the referee has seen no end of it");
    }

    void Lose(string what, TimeSpan serverDied) => findings.Lost.Add($"{what} when its server died at {serverDied.TotalSeconds:F0} s");
}
