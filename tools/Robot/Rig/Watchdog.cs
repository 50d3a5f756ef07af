using Gorvash.Client;

namespace Gorvash.Robot;

/// Looks over one player's shoulder, whatever that player does.
sealed class Watchdog(Machine machine)
{
    /// After so long without an action, the balances have been compared.
    public const float SecondsToRest = 4;

    /// In a run with mishaps, a call may first have to give up.
    const double StuckAfter = 10, StuckAfterMishap = 40;

    /// Nobody may notice a shorter standstill. After a longer one, as after all else that fails, all games may say for a while what they lack.
    const double BearableStandstill = 4.9, ExcusedFor = 60;

    const double LongestMatch = 15 * 60;
    const double LookEvery = .25, QuietBeforeComparing = 1, CompareEvery = 2;

    double _lookedAt, _freeAt, _outOfMatchAt, _calledAt, _comparedAt, _inTouchAt;
    int _callsStarted;
    string? _screen, _popup, _difference;

    /// Until the game is started again.
    public bool IsStuck { get; private set; }

    Findings Findings => machine.World.Findings;

    Backstage Server => machine.World.Backstage;

    bool IsCutOff => machine.IsFrozen || machine.IsHung || machine.Cable.IsCut || !Server.IsWell;

    double Now => machine.World.Clock.Played.TotalSeconds;

    /// After every step.
    public void Watch()
    {
        if (!machine.IsOn) return;

        if (IsCutOff) _freeAt = _calledAt = Now;

        // When both stand still, neither waits for the other.
        if (machine.IsFrozen == Server.Host.IsFrozen && !machine.IsHung && !machine.Cable.IsCut) _inTouchAt = Now;
        if (Now - _inTouchAt > BearableStandstill || machine.Cable.AnswersToLose > 0 || Server.IsFailing)
            machine.World.Excuse(seconds: ExcusedFor);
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
        IsStuck = false;
        _freeAt = Now;
        _outOfMatchAt = Now;
        _screen = null;
    }

    void OnNewScreen(string screen)
    {
        Findings.NoteScreen(machine.Name, screen);
        if (screen == Screens.Ranking) Findings.Finished++;
    }

    void LookForErrorPopup()
    {
        var before = _popup;
        var title = machine.Client.Resolve<Texts>().Get("UI_CONNECTION_ERROR_TITLE");
        _popup = machine.Client.Trouble.CurrentValue is { } trouble
            ? $"{trouble.Title}: {trouble.Message} (code {trouble.ErrorCode})"
            : machine.Texts.Exists(seen => seen.Label.Text == title) ? title : null;
        if (_popup is null || _popup == before) return;

        Findings.Note(machine.World.IsExcused ? Fault.Warning : Fault.Error, $"An error popup says: {_popup}");
    }

    void LookForWayOn()
    {
        if (!machine.IsInMatch) _outOfMatchAt = Now;
        if (machine.IsInMatch || machine.Pressable.Count > 0) _freeAt = Now;
        if (IsStuck || (Now - _freeAt < (machine.World.HasMishaps ? StuckAfterMishap : StuckAfter) && Now - _outOfMatchAt < LongestMatch)) return;

        IsStuck = true;
        Findings.Note(Fault.Stuck, machine.IsInMatch ? "A match does not end." : $"Nothing can be pressed on {_screen}.");
    }

    void CompareBalances()
    {
        _comparedAt = Now;
        if (!machine.Client.Kernel.Tasks.BootCompleted || machine.Client.Trouble.CurrentValue is not null) return;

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
