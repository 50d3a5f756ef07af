using System.Globalization;
using System.Text.RegularExpressions;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>Faults that can hit a game, and that give it a reason to complain.</summary>
[Flags]
enum Blow
{
    None = 0,

    /// <summary>Game and server haven't heard from each other for so long that the game may notice it.</summary>
    Silence = 1,

    /// <summary>The server has carried out a call, but the game never got the answer.</summary>
    LostAnswer = 2,

    /// <summary>The server has ended, and so has everything that was going on there.</summary>
    ServerEnd = 4,

    /// <summary>The server can't write to its disk.</summary>
    ServerDisk = 8,

    /// <summary>The game can't write to its disk.</summary>
    Disk = 16,

    /// <summary>The server's clock was changed, so that its day or season may differ from the one that the game knows.</summary>
    ServerClock = 32,

    /// <summary>The game was killed or closed, and has been started again.</summary>
    Restart = 64,

    /// <summary>Another player was disconnected or has restarted the game, and kept the others waiting.</summary>
    Company = 128,
}

/// <summary>
/// Knows which faults hit one player's game now, or did a moment ago. A complaint of the game that none of them explains is an error.
/// </summary>
sealed class Ordeal(Machine machine)
{
    /// <summary>The longest silence that a game must not notice, in seconds.</summary>
    const double BearableSilence = 4.9;

    /// <summary>
    /// How many seconds after a fault the game may still complain about it. The first is twice the time after which a call's last try gives
    /// up. A match that doesn't begin is given up later.
    /// </summary>
    const double Aftermath = 12, AftermathForMatch = 30;

    const Blow NoLine = Blow.Silence | Blow.ServerEnd, NoAnswer = NoLine | Blow.LostAnswer;

    /// <summary>What can keep a match from beginning: the server must have stored it, and all players must be there.</summary>
    const Blow NoMatch = NoAnswer | Blow.ServerDisk | Blow.Company;

    /// <summary>Parts of log lines and popups, each with the faults that explain it. The first part that fits decides.</summary>
    static readonly (string Part, Blow Reasons)[] Complaints =
    [
        ("UnavailableStorage", Blow.Disk),
        ("No space left on device", Blow.Disk),
        ("is denied", Blow.Disk),

        ("got no answer from", NoAnswer),
        ("ERROR DOWNLOADING", NoAnswer),
        ("Unable to download gameData", NoAnswer),
        ("was pressed, but", NoAnswer | Blow.ServerDisk),

        ("#Matchmaking# Time out preparing match", NoMatch),
        ("#Matchmaking# Time out starting match", NoMatch),
        ("#Matchmaking# Error starting match", NoMatch),
        ("#Matchmaking# Error on start match", NoMatch),
        ("The match could not be started", NoMatch),

        // A player who had to wait for an answer may come too late for the match.
        ("has broken off at tick 0: TooLate", NoAnswer),
        ("Your game fell too far behind", NoAnswer),
        ("has broken off at tick", NoLine),
        ("The connection to the match was lost", NoLine),
        ("its UDP port", NoLine),
        ("The host has stopped the server", Blow.ServerEnd),
        ("They have closed their game", Blow.ServerEnd),

        // The request came when another player had already gone on.
        ("A request was refused: NotNow", Blow.Silence | Blow.Company),

        // The order came late, when its hero had already been defeated.
        ("it names a hero that is not the sender's", Blow.Silence | Blow.Company),
    ];

    /// <summary>Error codes about things that are only there for a time: seasons and offers.</summary>
    static readonly HashSet<int> PassingCodes =
    [
        .. from codes in new[] { typeof(SeasonPassErrorCodes), typeof(OffersErrorCodes) }
           from code in codes.GetFields()
           select (int)code.GetRawConstantValue()!,
    ];

    /// <summary>Finds the error code of a failed call, with which both log lines and popups can end.</summary>
    static readonly Regex FailedCall = new(@"(code|message):? (\d+)\)?$");

    /// <summary>Needed because a game's background threads can complain too.</summary>
    readonly Lock _lock = new();
    readonly Dictionary<Blow, double> _feltAt = [];
    double _inTouchAt, _serverClockSetAt;
    int _answersToLose;
    TimeSpan _serverClock;

    Backstage Server => machine.World.Backstage;

    double Now => machine.World.Clock.Played.TotalSeconds;

    /// <summary>Whether matches and rooms may have gone on without this player, whose game doesn't know that yet.</summary>
    public bool HasMissedSomething => HasFelt(NoAnswer | Blow.Restart, AftermathForMatch);

    bool KeepsOthersWaiting => HasFelt(Blow.Silence | Blow.LostAnswer | Blow.Restart, aftermath: 1);

    /// <summary>
    /// Updates which faults hit the game. Must be called after every step, even while the game is off. Each complaint also calls it, since
    /// a fault may just have begun.
    /// </summary>
    public void Watch()
    {
        var others = machine.World.Machines.Where(other => other != machine);
        var isKeptWaiting = others.Any(other => machine.World.WatchdogOf(other).Ordeal.KeepsOthersWaiting);
        lock (_lock)
        {
            // If game and server are both frozen, neither waits for the other.
            if (machine.IsFrozen == Server.Host.IsFrozen && !machine.IsHung && !machine.Cable.IsCut) _inTouchAt = Now;
            if (Server.Host.ClockBehind != _serverClock) _serverClockSetAt = Now;
            _serverClock = Server.Host.ClockBehind;

            if (machine.IsFrozen || machine.IsHung || machine.Cable.IsCut) KeepInMind();
            Feel(Blow.Silence, Now - _inTouchAt > BearableSilence);
            Feel(Blow.LostAnswer, machine.Cable.AnswersToLose < _answersToLose);
            Feel(Blow.ServerEnd, !Server.IsRunning);
            Feel(Blow.ServerDisk, Server.HasDiskTrouble);
            Feel(Blow.Disk, machine.DiskTrouble != DiskTrouble.None);
            Feel(Blow.ServerClock, _serverClockSetAt > machine.Cable.NewsOf.TotalSeconds);
            Feel(Blow.Company, isKeptWaiting);
            _answersToLose = machine.Cable.AnswersToLose;
        }
    }

    public void OnGameStarted()
    {
        lock (_lock) Feel(Blow.Restart, isHere: true);
    }

    /// <summary>Returns whether a fault explains a complaint, which is a line of the log or the text of a popup.</summary>
    public bool Explains(string complaint)
    {
        Watch();
        var reasons = ReasonsFor(complaint);

        // Trouble with the disk is logged as an exception. Any other exception is an error, whatever has happened.
        if (complaint.Contains("Exception")) reasons &= Blow.Disk;
        return HasFelt(reasons, reasons.HasFlag(Blow.Company) ? AftermathForMatch : Aftermath);
    }

    /// <summary>Returns whether a fault explains that the server has refused a call. The popup for that gives no details.</summary>
    public bool ExplainsRefusal()
    {
        Watch();
        return HasFelt(Blow.ServerClock, Aftermath);
    }

    static Blow ReasonsFor(string complaint)
    {
        if (Array.Find(Complaints, known => complaint.Contains(known.Part)) is { Part: not null } found) return found.Reasons;

        return FailedCall.Match(complaint) is { Success: true } failed
            ? ReasonsFor(int.Parse(failed.Groups[2].Value, CultureInfo.InvariantCulture))
            : Blow.None;
    }

    static Blow ReasonsFor(int errorCode) => errorCode switch
    {
        ErrorCodes.ConnectionError or ErrorCodes.ErrorDownloadingGameData => NoAnswer,
        ErrorCodes.ResultFatalError => Blow.Disk,
        GameErrorCodes.StorageFull or GameErrorCodes.StorageLocked => Blow.ServerDisk,

        GameErrorCodes.InvalidTime => Blow.ServerClock,
        ErrorCodes.QuestsNotFound or ErrorCodes.QuestsNotComplete or ErrorCodes.QuestsAlreadyClaimed => Blow.ServerClock,
        _ => PassingCodes.Contains(errorCode) ? Blow.ServerClock : Blow.None,
    };

    bool HasFelt(Blow reasons, double aftermath)
    {
        lock (_lock) return _feltAt.Any(felt => reasons.HasFlag(felt.Key) && Now - felt.Value < aftermath);
    }

    /// <summary>Keeps recent faults from expiring while the game is cut off, since it can complain about them only after that.</summary>
    void KeepInMind()
    {
        foreach (var (blow, at) in _feltAt.ToList()) Feel(blow, isHere: Now - at < Aftermath);
    }

    void Feel(Blow blow, bool isHere)
    {
        if (isHere) _feltAt[blow] = Now;
    }
}
