using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Robot;

/// <summary>Looks for errors, dead ends and wrong balances in one player's game, whatever the player does.</summary>
sealed class Watchdog(Machine machine)
{
    /// <summary>Seconds without an action after which the balances have been compared.</summary>
    public const float SecondsToRest = 4;

    /// <summary>
    /// Seconds after which a player with nothing to press is stuck. In a run with faults this takes longer, since a call may have to give
    /// up first.
    /// </summary>
    const double StuckAfter = 10, StuckAfterMishap = 40;

    /// <summary>
    /// Number of answers that a player waits for between the end of a search and the match, with some to spare for packets that are lost.
    /// Nothing can be pressed meanwhile, so on a slow line it takes longer until a player is stuck.
    /// </summary>
    const int AnswersBeforeMatch = 15;

    /// <summary>
    /// Seconds after which a match or a search counts as endless. A match takes about three minutes. Time in which the player was cut off
    /// doesn't count.
    /// </summary>
    const double LongestMatch = 7 * 60, LongestSearch = 4 * 60;

    const double LookEvery = .25, QuietBeforeComparing = 1, CompareEvery = 2;

    double _watchedAt, _lookedAt, _freeAt, _calledAt, _comparedAt;
    double _inMatchFor, _searchingFor;
    int _callsStarted;
    string? _screen, _popup, _difference;

    public Ordeal Ordeal { get; } = new(machine);

    /// <summary>Whether the player was found to be stuck. Stays true until the game is started again.</summary>
    public bool IsStuck { get; private set; }

    Findings Findings => machine.World.Findings;

    Backstage Server => machine.World.Backstage;

    double SecondsOfLag => machine.World.Quality.LagMs / 1000.0;

    bool IsCutOff => machine.IsFrozen || machine.IsHung || machine.Cable.IsCut || !Server.IsWell;

    double Now => machine.World.Clock.Played.TotalSeconds;

    /// <summary>Looks at the game. Must be called after every step.</summary>
    public void Watch()
    {
        var step = Now - _watchedAt;
        _watchedAt = Now;
        Ordeal.Watch();
        if (!machine.IsOn) return;

        if (IsCutOff) _freeAt = _calledAt = Now;
        else Count(step);
        if (machine.IsFrozen || machine.IsHung) return;

        var started = machine.Client.Resolve<ServerCallEvents>().StartedCount;
        if (machine.HasCallsUnderway || started != _callsStarted) _calledAt = Now;
        _callsStarted = started;

        var before = _screen;
        _screen = machine.Screen ?? before;
        if (_screen != before) OnNewScreen(_screen!);
        if (Now - _lookedAt < LookEvery) return;

        _lookedAt = Now;
        LookForErrorPopup();
        LookForWayOn();
        if (Now - _calledAt > QuietBeforeComparing && Now - _comparedAt > CompareEvery) CompareBalances();
    }

    public void OnGameStarted()
    {
        Ordeal.OnGameStarted();
        IsStuck = false;
        _freeAt = Now;
        _screen = null;
        (_inMatchFor, _searchingFor) = (0, 0);
    }

    /// <summary>Notes a line that the game has logged.</summary>
    public void Hear(LogLevel level, string line) => Findings.NoteLine(level, line, level > LogLevel.Info && Ordeal.Explains(line));

    void Count(double seconds)
    {
        _inMatchFor = machine.IsInMatch ? _inMatchFor + seconds : 0;
        _searchingFor = machine.IsSearching ? _searchingFor + seconds : 0;
    }

    void OnNewScreen(string screen)
    {
        Findings.NoteScreen(machine.Name, screen);
        if (screen != Screens.Ranking) return;

        Findings.Finished++;
        if (machine.Client.Resolve<SimulationRunner>() is { IsSimRunning: true, Game: OnlineSession match })
            Server.Books.NoteFinished(machine.Client.Resolve<UserModel>().Id, match.Verified.RuntimeConfig.Seed);
    }

    void LookForErrorPopup()
    {
        var before = _popup;
        var title = machine.Client.Resolve<Texts>().Get("UI_CONNECTION_ERROR_TITLE");
        var trouble = machine.Client.Trouble.CurrentValue;

        // If there is a popup with this title but no `Trouble`, the server has refused a call.
        _popup = trouble is not null ? $"{trouble.Title}: {trouble.Message} (code {trouble.ErrorCode})"
            : machine.Texts.Exists(seen => seen.Label.Text == title) ? title
            : null;
        if (_popup is null || _popup == before) return;

        var isExplained = trouble is null ? Ordeal.ExplainsRefusal() : Ordeal.Explains(_popup);
        Findings.Note(isExplained ? Fault.Warning : Fault.Error, $"An error popup says: {_popup}");
    }

    void LookForWayOn()
    {
        if (machine.IsInMatch || machine.Pressable.Count > 0) _freeAt = Now;
        var patience = (machine.World.HasMishaps ? StuckAfterMishap : StuckAfter) + AnswersBeforeMatch * SecondsOfLag;

        // A player who is alone in a match gets at most a second ahead of the server's answers, so a slow line makes the match longer.
        var what = _inMatchFor > LongestMatch * (1 + SecondsOfLag) ? "A match does not end."
            : _searchingFor > LongestSearch ? "A search for a match does not end."
            : Now - _freeAt > patience ? $"Nothing can be pressed on {_screen}."
            : null;
        if (IsStuck || what is null) return;

        IsStuck = true;
        Findings.Note(Fault.Stuck, what);
    }

    void CompareBalances()
    {
        _comparedAt = Now;
        if (!machine.IsSignedIn || machine.Client.Trouble.CurrentValue is not null) return;

        var user = machine.Client.Resolve<UserModel>();
        var balances = Server.BalancesOf(user.Id);
        Findings.Remember($"{machine.Name} has {string.Join(", ", balances)}");
        var differences =
            from stored in balances
            let shown = user.Resources.GetValueOrDefault(stored.Key)?.Value
            where shown != stored.Value
            select $"{stored.Key}: the client has {shown}, the server {stored.Value}";

        var before = _difference;
        _difference = string.Join("; ", differences);
        if (_difference != "" && _difference != before) Findings.Note(Fault.BalancesDiffer, _difference);
    }
}
