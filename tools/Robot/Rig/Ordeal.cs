using System.Globalization;
using System.Text.RegularExpressions;
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// What can befall a game, and gives it reason to complain.
[Flags]
enum Blow
{
    None = 0,

    /// Game and server have not heard each other for longer than anybody has to bear, or an answer was lost.
    Silence = 1,

    /// The server has ended, and with it all that went on there.
    ServerEnd = 2,

    /// The server can't write to its disk.
    ServerDisk = 4,

    /// The game can't write to its own.
    Disk = 8,

    /// The server's clock was set, so that it may go by another day or season than the game has heard of.
    ServerClock = 16,

    /// There are others, and they may leave a match before it begins.
    Company = 32,
}

/// What one player's game has to bear, or had to a moment ago. Whatever it complains of without such a reason is an error.
sealed class Ordeal(Machine machine)
{
    /// Nobody may notice a shorter one.
    const double BearableSilence = 4.9;

    /// Twice the time in which the last try of a call gives up.
    const double Aftermath = 12;

    const Blow NoServer = Blow.Silence | Blow.ServerEnd, NoMatch = NoServer | Blow.ServerDisk | Blow.Company;

    static readonly (string Part, Blow Reasons)[] Complaints =
    [
        ("got no answer from", NoServer),
        ("ERROR DOWNLOADING", NoServer),
        ("Unable to download gameData", NoServer),
        ("UnavailableStorage", Blow.Disk),
        ("#Dialog#", NoServer | Blow.ServerDisk),
        ("has broken off at tick", NoServer),
        ("No space left on device", Blow.Disk),
        ("is denied", Blow.Disk),
        ("#Matchmaking#", NoMatch),

        // What was asked for while somebody else moved on.
        ("A request was refused: NotNow", Blow.Silence | Blow.Company),

        // An order that was late, and whose hero has fallen meanwhile.
        ("it names a hero that is not the sender's", Blow.Silence | Blow.Company),
    ];

    /// A line may end with the code with which a call has failed.
    static readonly Regex FailedCall = new(@"(code|message): (\d+)$");

    readonly Dictionary<Blow, double> _feltAt = [];
    double _inTouchAt;
    int _answersToLose;
    TimeSpan _serverClock;
    bool _wasSignedIn, _isServerClockNews;

    Backstage Server => machine.World.Backstage;

    double Now => machine.World.Clock.Played.TotalSeconds;

    /// After every step, also while the game is off, and whenever it complains, since something may just have begun.
    public void Watch()
    {
        // When both stand still, neither waits for the other.
        if (machine.IsFrozen == Server.Host.IsFrozen && !machine.IsHung && !machine.Cable.IsCut) _inTouchAt = Now;

        var hasLostAnswer = machine.Cable.AnswersToLose < _answersToLose;
        _answersToLose = machine.Cable.AnswersToLose;
        Feel(Blow.Silence, hasLostAnswer || Now - _inTouchAt > BearableSilence);
        Feel(Blow.ServerEnd, !Server.IsRunning);
        Feel(Blow.ServerDisk, Server.HasDiskTrouble);
        Feel(Blow.Disk, machine.DiskTrouble != DiskTrouble.None);
        Feel(Blow.ServerClock, IsServerClockNews());
        Feel(Blow.Company, machine.World.Machines.Count > 1);
    }

    /// If there is none, the server has refused a call.
    public bool Explains(Trouble? trouble) => Explains(trouble is null ? Blow.ServerClock : ReasonsFor(trouble.ErrorCode));

    public bool Explains(string line)
    {
        var known = Array.Find(Complaints, complaint => line.Contains(complaint.Part)).Reasons;
        if (known == Blow.None && FailedCall.Match(line) is { Success: true } failed)
            known = ReasonsFor(int.Parse(failed.Groups[2].Value, CultureInfo.InvariantCulture));
        return Explains(known);
    }

    static Blow ReasonsFor(int errorCode) => errorCode switch
    {
        // Whoever waits for a match that the server can't write down only hears that there is none.
        ErrorCodes.ConnectionError => NoServer | Blow.ServerDisk,
        ErrorCodes.ErrorDownloadingGameData => NoServer,
        ErrorCodes.ResultFatalError => Blow.Disk,
        GameErrorCodes.StorageFull or GameErrorCodes.StorageLocked => Blow.ServerDisk,
        _ => Blow.ServerClock,
    };

    /// Until the game signs in again.
    bool IsServerClockNews()
    {
        var isSignedIn = machine.IsOn && machine.Client.Kernel.Tasks.BootCompleted;
        if (isSignedIn && !_wasSignedIn) _isServerClockNews = false;
        _wasSignedIn = isSignedIn;
        _isServerClockNews |= Server.Host.ClockBehind != _serverClock;
        _serverClock = Server.Host.ClockBehind;
        return _isServerClockNews;
    }

    bool Explains(Blow reasons)
    {
        Watch();
        return _feltAt.Any(felt => reasons.HasFlag(felt.Key) && Now - felt.Value < Aftermath);
    }

    void Feel(Blow blow, bool isHere)
    {
        if (isHere) _feltAt[blow] = Now;
    }
}
