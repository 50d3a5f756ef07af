using System.Net;
using System.Text;
using Gorvash.Economy;
using Gorvash.Server;
using Gorvash.Shell;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Gorvash.Robot;

/// <summary>
/// The real server without its sockets and threads, and the back door by which the robot prepares accounts and checks them.
/// Playing never goes through that.
/// </summary>
sealed class Backstage : IDisposable
{
    static readonly TimeSpan BusyRound = TimeSpan.FromMilliseconds(10), IdleRound = TimeSpan.FromMilliseconds(50);

    /// <summary>As in the real relay, which has heard nobody while it was kept waiting.</summary>
    static readonly TimeSpan LongestRound = TimeSpan.FromMilliseconds(250);

    static readonly List<string> StorageComplaints = ["database is locked", "database or disk is full"];

    static readonly List<string> Everyday =
    [
        // Players come back before the server has missed them, or too late for a match since they never got an answer.
        ": SignedInElsewhere", ": Silent", "at tick 0: TooLate",

        // The relay has missed the player, who doesn't know yet.
        "the player is in no room",

        // The others left as the match began. `Books` finds the longer matches without an end.
        "the referee has seen no end of the match",
    ];

    /// <summary>What becomes of a player who was out of touch for a while, and of what their game still asks for.</summary>
    static readonly List<string> Belated =
    [
        "is out of the match at tick", "the player is not the room's master", "the player has no open match",
    ];

    /// <summary>If one of these is refused, the player's game says nothing. Of all others it does, and has to have a reason.</summary>
    static readonly string[] UnspokenCalls =
    [
        Wire.RelayTicket.Path, Wire.PrepareMatch.Path, Wire.StartMatch.Path, Wire.EndMatch.Path, Wire.ForfeitMatch.Path,
        Wire.RefreshSeasonPass.Path, Wire.RefreshOffers.Path, Wire.RefreshFriends.Path, Wire.SetProgress.Path, Wire.UpdateToken.Path,
    ];

    readonly GameClock _clock;
    readonly ServerOptions _options;
    readonly List<(LineEnd End, RelayPeer Peer)> _lines = [];
    readonly List<LineEnd> _deadLines = [];
    readonly GameContent _content;
    readonly Findings _findings;

    /// <summary>The ids of the calls that have been carried out.</summary>
    readonly HashSet<string> _done = [];
    ServerCore? _core;
    TimeSpan _startedAt;
    SqliteConnection? _intruder;
    bool _isDiskFull;
    (string Path, Action OnDeath)? _doom;

    public Backstage(string folder, GameClock clock, Random chance, Findings findings, Staging staging)
    {
        _clock = clock;
        Host = new Host(clock);
        _findings = findings;
        Books = new Books(clock, findings);
        var options = new ServerOptions
        {
            DatabasePath = Path.Combine(folder, "server.db"),
            Clock = clock.On(Host),
            Chance = chance,
            Document = staging.Document(),
            Features = [typeof(Receipts).Assembly],
            Log = new LineLogger((level, line) => Hear(Translated(level), line)),
        };
        _options = staging.IsShell ? ShellDemo.Adapt(options) : options;
        _content = GameContent.Load(_options.Document, _options.Bundles);
        Start();
    }

    public Books Books { get; }

    /// <summary>The server's computer, which may stand still.</summary>
    public Host Host { get; }

    public bool IsRunning => _core is not null;

    /// <summary>Some player was out of touch a moment ago.</summary>
    public Func<bool> HasAnybodyMissedSomething { get; init; } = () => false;

    /// <summary>Another one after each time that it was killed, with all the answers that were still on their way.</summary>
    public int Life { get; private set; }

    /// <summary>Something keeps it from writing to its disk.</summary>
    public bool HasDiskTrouble => _intruder is not null || _isDiskFull;

    public bool IsFailing => !IsRunning || HasDiskTrouble;

    public bool IsWell => !IsFailing && !Host.IsFrozen;

    List<string> PlayerIds => Core.Database.Query(row => row.GetString(0), $"SELECT id FROM players ORDER BY id");

    ServerCore Core => _core ?? throw new InvalidOperationException("The server does not run.");

    /// <summary>On the same file as before.</summary>
    public void Start()
    {
        var core = _core = new ServerCore(_options, Database.Open(_options.DatabasePath, lockSeconds: 1), _content);
        foreach (var end in _deadLines) end.IsForgotten = true;
        _deadLines.Clear();
        var workedAt = _startedAt = _clock.Played;
        Serve();

        void Serve()
        {
            if (_core != core) return;

            if (!Host.IsFrozen) Work();
            _clock.After(core.Relay.IsBusy ? BusyRound : IdleRound, Serve);
        }

        void Work()
        {
            // Before the relay asks who has been silent.
            var pause = _clock.Played - workedAt - LongestRound;
            workedAt = _clock.Played;
            if (pause > TimeSpan.Zero)
                foreach (var (end, _) in _lines) end.Forgive(pause);
            core.Relay.Update(_clock.Played - _startedAt);
            _lines.RemoveAll(line => line.End.IsOver);
            Books.NoteBegun(core.Desk.Rooms);
            core.Judge();
        }
    }

    /// <summary>As the real one does: who has just hung up is still charged, its clients are told, and the referee has the last word.</summary>
    public void Stop()
    {
        _core?.Relay.Update(_clock.Played - _startedAt);
        foreach (var (end, _) in _lines) end.Close(RelayRefusal.ServerStopped);
        _core?.Judge(isLast: true);
        Leave(isOrderly: !HasDiskTrouble);
    }

    /// <summary>Without a word to anybody.</summary>
    public void Kill()
    {
        Life++;
        foreach (var (end, _) in _lines) end.End();
        Leave(isOrderly: false);
    }

    /// <summary>It is killed when it has carried out the next call of this kind, and before it can say so.</summary>
    public void KillAfterNext(string path, Action onDeath) => _doom = (path, onDeath);

    /// <summary>Another program keeps the players' file to itself.</summary>
    public void LockFile()
    {
        _intruder = new SqliteConnection(Core.Database.ConnectionString);
        _intruder.Open();
        using var command = new SqliteCommand("BEGIN IMMEDIATE", _intruder);
        command.ExecuteNonQuery();
    }

    /// <summary>The players' file can't grow.</summary>
    public void FillDisk()
    {
        _isDiskFull = true;
        Core.Database.RunScript("PRAGMA max_page_count = 1");
    }

    /// <summary>Whatever has been done to the server is over.</summary>
    public void Mend()
    {
        Host.IsFrozen = false;
        _intruder?.Dispose();
        _intruder = null;
        if (!IsRunning) Start();
        if (_isDiskFull) Core.Database.RunScript("PRAGMA max_page_count = 1000000000");
        _isDiskFull = false;
    }

    public void Spare() => _doom = null;

    /// <summary>None from a server that is down, or dies meanwhile.</summary>
    public SentAnswer? Serve(SentRequest request)
    {
        var answer = Answer(request);
        var isDone = answer is not null && Encoding.UTF8.GetString(answer.Body).StartsWith($"{{\"{Wire.Result}\":{ErrorCodes.ResultOK},");
        if (!isDone || _doom is not var (path, onDeath) || !request.Path.EndsWith(path)) return answer;

        _doom = null;
        Kill();
        onDeath();
        return null;
    }

    SentAnswer? Answer(SentRequest request)
    {
        if (_core is not { } core) return null;

        var body = new MemoryStream();
        var context = new DefaultHttpContext
        {
            Connection = { RemoteIpAddress = IPAddress.Loopback },
            Request = { Method = request.Method, Path = request.Path, Body = new MemoryStream(request.Body) },
            Response = { Body = body },
        };
        foreach (var (name, values) in request.Headers) context.Request.Headers[name] = values;

        // A sign-in that comes again is carried out anew, and pays for the match that has ended since.
        var isRepeated = request.Headers.GetValueOrDefault(Protocol.CallIdHeader) is [var id] && _done.Contains(id)
            && !request.Path.EndsWith(Wire.Login.Path);
        var before = isRepeated ? Wealth(core) : null;
        core.Web.ProcessRequestAsync(context).GetAwaiter().GetResult();
        var answer = new SentAnswer(context.Response.StatusCode, body.ToArray());
        if (isRepeated && Wealth(core) != before) _findings.Note(Fault.BalancesDiffer, $"{request.Path} came again, and was paid again");
        if (!isRepeated) NoteDone(request, answer, core);
        return answer;
    }

    /// <summary>For a request to connect to the relay. False if it turns the sender away.</summary>
    public bool Admit(byte[] greeting, LineEnd end, Action onWelcome)
    {
        var relay = Core.Relay;
        var peer = relay.Admit(greeting, () =>
        {
            onWelcome();
            end.Open();
            return end;
        });
        if (peer is null) return false;

        end.Received = (bytes, channel, isReliable) => relay.Receive(peer, bytes, channel, isReliable);
        end.HungUp = _ => relay.OnLineEnded(peer, hasHungUp: true);
        _lines.Add((end, peer));
        return true;
    }

    public Dictionary<string, int> BalancesOf(string playerId) => Visit(playerId, (_, player) => player.Account.Resources);

    /// <summary>The rooms for whose matches this player was paid.</summary>
    public List<string> ReceiptsOf(string playerId) => Visit(playerId, (_, player) => Receipts.Of(player));

    /// <summary>Also after a run that has failed while the server was down.</summary>
    public int CountReceipts()
    {
        Mend();
        return PlayerIds.Sum(id => ReceiptsOf(id).Count);
    }

    /// <summary>For players who have signed in since their last match.</summary>
    public void BalanceBooks()
    {
        foreach (var id in PlayerIds) Books.Balance(id, ReceiptsOf(id));
    }

    /// <summary>The work is saved as a command's is. A client that runs learns of it with its next sign-in.</summary>
    public T Visit<T>(string playerId, Func<Call, Server.Player, T> work) =>
        Core.Dispatcher.Visit(playerId, work).GetAwaiter().GetResult();

    public void Dispose() => Kill();

    void Leave(bool isOrderly)
    {
        if (_core is not null && !isOrderly) Books.NoteDeath(_core.Desk.Rooms);
        _deadLines.AddRange(_lines.Select(static line => line.End));
        _lines.Clear();
        _core?.Dispose();
        _core = null;
    }

    /// <summary>Of all players, as text.</summary>
    static string Wealth(ServerCore core) => string.Join('\n', core.Database
        .Query(row => Json.Read<Account>(row.GetString(0)), $"SELECT account FROM players ORDER BY id")
        .Select(account => $"{account.Nick} {string.Join(' ', account.Resources)} {account.Elo}"));

    void NoteDone(SentRequest request, SentAnswer answer, ServerCore core)
    {
        var text = Encoding.UTF8.GetString(answer.Body);
        var hasFailed = text.StartsWith($"{{\"{Wire.Result}\":{ErrorCodes.ResultFatalError},")
            || text.Contains($"\"{Wire.ErrorCode}\":{GameErrorCodes.InvalidTime},");
        if (hasFailed || request.Headers.GetValueOrDefault(Protocol.CallIdHeader) is not [var id]) return;

        _done.Add(id);
        if (!request.Path.EndsWith(Wire.EndMatch.Path)) return;

        HonestReport.Read(request, core)?.Compare(_findings);
    }

    /// <summary>While its disk is in trouble, the server says so of each call that it can't carry out.</summary>
    void Hear(LogLevel level, string line)
    {
        var isUnspoken = Array.Exists(UnspokenCalls, path => line.Contains($"\"{path.TrimStart('/')}\""));
        var isExplained = Everyday.Exists(line.Contains)
            || (line.Contains(" refused with ") && !isUnspoken)
            || (HasDiskTrouble && StorageComplaints.Exists(line.Contains))
            || (Belated.Exists(line.Contains) && HasAnybodyMissedSomething());
        _findings.NoteLine(level, line, isExplained);
    }

    static LogLevel Translated(Level level) => level switch
    {
        >= Level.Error => LogLevel.Error,
        Level.Warning => LogLevel.Warn,
        _ => LogLevel.Info,
    };
}
