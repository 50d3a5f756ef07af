using System.Globalization;
using System.Text.RegularExpressions;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>What can befall a game, and gives it reason to complain.</summary>
[Flags]
enum Blow
{
    None = 0,

    /// <summary>Game and server have not heard each other for longer than anybody has to bear.</summary>
    Silence = 1,

    /// <summary>The server has done what it was asked, and the game never heard of it.</summary>
    LostAnswer = 2,

    /// <summary>The server has ended, and with it all that went on there.</summary>
    ServerEnd = 4,

    /// <summary>The server can't write to its disk.</summary>
    ServerDisk = 8,

    /// <summary>The game can't write to its own.</summary>
    Disk = 16,

    /// <summary>The server's clock was set, so that it may go by another day or season than the game has heard of.</summary>
    ServerClock = 32,

    /// <summary>The game was killed or closed, and has been started again.</summary>
    Restart = 64,

    /// <summary>Somebody else was out of touch or has started again, and kept the others waiting.</summary>
    Company = 128,
}

/// <summary>What one player's game has to bear, or had to a moment ago. Whatever it complains of without such a reason is an error.</summary>
sealed class Ordeal(Machine machine)
{
    /// <summary>Nobody may notice a shorter one.</summary>
    const double BearableSilence = 4.9;

    /// <summary>Twice the time in which the last try of a call gives up. A match that doesn't begin is given up later.</summary>
    const double Aftermath = 12, AftermathForMatch = 30;

    const Blow NoLine = Blow.Silence | Blow.ServerEnd, NoAnswer = NoLine | Blow.LostAnswer;

    /// <summary>A match begins only when the server has written it down, and everybody is there.</summary>
    const Blow NoMatch = NoAnswer | Blow.ServerDisk | Blow.Company;

    /// <summary>Parts of lines in the log, and of popups. The first that fits decides.</summary>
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

        // Who has waited for an answer may come too late for the match.
        ("has broken off at tick 0: TooLate", NoAnswer),
        ("Your game fell too far behind", NoAnswer),
        ("has broken off at tick", NoLine),
        ("The connection to the match was lost", NoLine),
        ("its UDP port", NoLine),
        ("The host has stopped the server", Blow.ServerEnd),
        ("They have closed their game", Blow.ServerEnd),

        // What was asked for while somebody else moved on.
        ("A request was refused: NotNow", Blow.Silence | Blow.Company),

        // An order that was late, and whose hero has fallen meanwhile.
        ("it names a hero that is not the sender's", Blow.Silence | Blow.Company),
    ];

    /// <summary>Refusals about what is there for a time: seasons and offers.</summary>
    static readonly HashSet<int> PassingCodes =
    [
        .. from codes in new[] { typeof(SeasonPassErrorCodes), typeof(OffersErrorCodes) }
           from code in codes.GetFields()
           select (int)code.GetRawConstantValue()!,
    ];

    /// <summary>Both may end with the code with which a call has failed.</summary>
    static readonly Regex FailedCall = new(@"(code|message):? (\d+)\)?$");

    /// <summary>What a game prepares in the background may complain, too.</summary>
    readonly Lock _lock = new();
    readonly Dictionary<Blow, double> _feltAt = [];
    double _inTouchAt, _serverClockSetAt;
    int _answersToLose;
    TimeSpan _serverClock;

    Backstage Server => machine.World.Backstage;

    double Now => machine.World.Clock.Played.TotalSeconds;

    /// <summary>Matches and rooms may have gone on without this player, who doesn't know yet.</summary>
    public bool HasMissedSomething => HasFelt(NoAnswer | Blow.Restart, AftermathForMatch);

    bool KeepsOthersWaiting => HasFelt(Blow.Silence | Blow.LostAnswer | Blow.Restart, aftermath: 1);

    /// <summary>After every step, also while the game is off, and whenever it complains, since something may just have begun.</summary>
    public void Watch()
    {
        var others = machine.World.Machines.Where(other => other != machine);
        var isKeptWaiting = others.Any(other => machine.World.WatchdogOf(other).Ordeal.KeepsOthersWaiting);
        lock (_lock)
        {
            // When both stand still, neither waits for the other.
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

    /// <summary>A line of the log, or the text of a popup.</summary>
    public bool Explains(string complaint)
    {
        Watch();
        var reasons = ReasonsFor(complaint);

        // A disk's trouble shows as one. Any other is a fault, whatever goes on.
        if (complaint.Contains("Exception")) reasons &= Blow.Disk;
        return HasFelt(reasons, reasons.HasFlag(Blow.Company) ? AftermathForMatch : Aftermath);
    }

    /// <summary>The server has refused a call, and the player only hears that something went wrong.</summary>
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

    /// <summary>A game that hears nothing complains once it does.</summary>
    void KeepInMind()
    {
        foreach (var (blow, at) in _feltAt.ToList()) Feel(blow, isHere: Now - at < Aftermath);
    }

    void Feel(Blow blow, bool isHere)
    {
        if (isHere) _feltAt[blow] = Now;
    }
}
