using Gorvash.Server;

namespace Gorvash.Robot;

/// <summary>
/// Holds what the referee has seen against what the players were paid. Each match that ended for somebody is paid once,
/// unless its server died before it could write that end down.
/// </summary>
sealed class Books(GameClock clock, Findings findings)
{
    /// <summary>The referee is so far behind the players, and a little more.</summary>
    static readonly TimeSpan LatestVerdict = TimeSpan.FromSeconds(2);

    readonly List<Page> _pages = [];

    /// <summary>Who came to the ranking of a match that no server has begun. Only tools play such.</summary>
    readonly List<string> _unknown = [];

    /// <summary>One match, and the server on which it was played.</summary>
    sealed record Page(RoomRecord Room, RoomLedger Server)
    {
        /// <summary>When these players saw their ranking.</summary>
        public Dictionary<string, TimeSpan> Finished { get; } = [];

        public TimeSpan? ServerDied { get; set; }

        public bool IsWrittenDown(string player) => !Server.News.Contains((player, Room));
    }

    /// <summary>Before the referee takes them.</summary>
    public void NoteBegun(RoomLedger server)
    {
        foreach (var room in server.Begun) _pages.Add(new Page(room, server));
    }

    /// <summary>The player has come to the ranking.</summary>
    public void NoteFinished(string player, int matchSeed)
    {
        var page = _pages.FindLast(page => page.Room.Seed == matchSeed && page.Room.Seats.Contains(player));
        findings.NoteLine(LogLevel.Info, $"#Books# {player} has come to the ranking of match {page?.Room.Key ?? "unknown"}");
        if (page is null) _unknown.Add(player);
        else page.Finished.TryAdd(player, clock.Played);
    }

    /// <summary>It was killed, or could not write. One that is stopped has the last word on every match.</summary>
    public void NoteDeath(RoomLedger server)
    {
        foreach (var page in _pages.Where(page => page.Server == server)) page.ServerDied = clock.Played;
    }

    /// <summary>For players who have signed in since their last match.</summary>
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

    /// <summary>The player saw the end, and the referee didn't.</summary>
    void ExplainSilence(Page page, string what, TimeSpan seenAt)
    {
        if (page.Room.Match!.Record.Tick < MatchCase.ShortestMatchTicks) return;

        if (page.ServerDied is { } end && (end - seenAt).Duration() < LatestVerdict) Lose($"{what} had just come to its ranking", end);
        else findings.Note(Fault.BalancesDiffer, $"{what} came to a ranking, and the referee has seen no end of it");
    }

    void Lose(string what, TimeSpan serverDied) => findings.Lost.Add($"{what} when its server died at {serverDied.TotalSeconds:F0} s");
}
