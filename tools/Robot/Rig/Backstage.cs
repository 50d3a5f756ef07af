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
/// The real server without its sockets and threads. It also lets the robot prepare and check accounts directly, which is never used for
/// playing.
/// </summary>
sealed class Backstage : IDisposable
{
    static readonly TimeSpan BusyRound = TimeSpan.FromMilliseconds(10), IdleRound = TimeSpan.FromMilliseconds(50);

    /// <summary>
    /// The longest time between two rounds that counts as silence, as in the real relay. While the relay is held up for longer, it can't
    /// hear anybody.
    /// </summary>
    static readonly TimeSpan LongestRound = TimeSpan.FromMilliseconds(250);

    static readonly List<string> StorageComplaints = ["database is locked", "database or disk is full"];

    static readonly List<string> Everyday =
    [
        // Players come back before the server has noticed that they were gone, or too late for a match since they never got an answer.
        ": SignedInElsewhere", ": Silent", "at tick 0: TooLate",

        // The relay has noticed that the player is gone, but the player's game hasn't.
        "the player is in no room",

        // The other players left when the match began. `Books` reports longer matches of which the referee has seen no end.
        "the referee has seen no end of the match",
    ];

    /// <summary>
    /// Lines that the server logs about a player who was disconnected for a while, and about calls that the player's game still makes then.
    /// </summary>
    static readonly List<string> Belated =
    [
        "is out of the match at tick", "the player is not the room's master", "the player has no open match",
    ];

    /// <summary>
    /// Calls whose refusal the game doesn't show to the player. If another call is refused, the game shows an error, which needs a reason
    /// of its own.
    /// </summary>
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

    /// <summary>The server's computer, which can be frozen.</summary>
    public Host Host { get; }

    public bool IsRunning => _core is not null;

    /// <summary>Returns whether any player was disconnected a moment ago.</summary>
    public Func<bool> HasAnybodyMissedSomething { get; init; } = () => false;

    /// <summary>
    /// Counts how often the server was killed. Answers of an earlier life are lost, even if they were already on their way.
    /// </summary>
    public int Life { get; private set; }

    /// <summary>Whether the server can't write to its disk.</summary>
    public bool HasDiskTrouble => _intruder is not null || _isDiskFull;

    public bool IsFailing => !IsRunning || HasDiskTrouble;

    public bool IsWell => !IsFailing && !Host.IsFrozen;

    List<string> PlayerIds => Core.Database.Query(row => row.GetString(0), $"SELECT id FROM players ORDER BY id");

    ServerCore Core => _core ?? throw new InvalidOperationException("The server does not run.");

    /// <summary>Starts the server, on the same database file as before.</summary>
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
            // This must happen before the relay checks which players have been silent.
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

    /// <summary>
    /// Stops the server as the real one stops. Players who have just left a match are still charged, all clients are told, and the referee
    /// judges all matches a last time.
    /// </summary>
    public void Stop()
    {
        _core?.Relay.Update(_clock.Played - _startedAt);
        foreach (var (end, _) in _lines) end.Close(RelayRefusal.ServerStopped);
        _core?.Judge(isLast: true);
        Leave(isOrderly: !HasDiskTrouble);
    }

    /// <summary>Ends the server without telling anybody.</summary>
    public void Kill()
    {
        Life++;
        foreach (var (end, _) in _lines) end.End();
        Leave(isOrderly: false);
    }

    /// <summary>Kills the server when it has carried out the next call to `path`, but before it answers. Then calls `onDeath`.</summary>
    public void KillAfterNext(string path, Action onDeath) => _doom = (path, onDeath);

    /// <summary>Locks the database file, as another program could.</summary>
    public void LockFile()
    {
        _intruder = new SqliteConnection(Core.Database.ConnectionString);
        _intruder.Open();
        using var command = new SqliteCommand("BEGIN IMMEDIATE", _intruder);
        command.ExecuteNonQuery();
    }

    /// <summary>Keeps the database file from growing, as a full disk would.</summary>
    public void FillDisk()
    {
        _isDiskFull = true;
        Core.Database.RunScript("PRAGMA max_page_count = 1");
    }

    /// <summary>Ends everything that was done to the server, and starts it if it isn't running.</summary>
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

    /// <summary>Carries out a request. Returns null if the server is down, or is killed before it can answer.</summary>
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

        // A repeated sign-in doesn't count here: it is carried out again, and pays for a match that has ended since.
        var isRepeated = request.Headers.GetValueOrDefault(Protocol.CallIdHeader) is [var id] && _done.Contains(id)
            && !request.Path.EndsWith(Wire.Login.Path);
        var before = isRepeated ? Wealth(core) : null;
        core.Web.ProcessRequestAsync(context).GetAwaiter().GetResult();
        var answer = new SentAnswer(context.Response.StatusCode, body.ToArray());
        if (isRepeated && Wealth(core) != before) _findings.Note(Fault.BalancesDiffer, $"{request.Path} came again, and was paid again");
        if (!isRepeated) NoteDone(request, answer, core);
        return answer;
    }

    /// <summary>Handles a request to connect to the relay. Returns false if the relay refuses it.</summary>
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

    /// <summary>Returns the keys of the rooms for whose matches this player was paid.</summary>
    public List<string> ReceiptsOf(string playerId) => Visit(playerId, (_, player) => Receipts.Of(player));

    /// <summary>Returns how many matches were paid, for all players together. Starts the server if a failed run has left it down.</summary>
    public int CountReceipts()
    {
        Mend();
        return PlayerIds.Sum(id => ReceiptsOf(id).Count);
    }

    /// <summary>
    /// Checks that the players were paid for their matches. They must have signed in since their last match, as that pays what is still
    /// due.
    /// </summary>
    public void BalanceBooks()
    {
        foreach (var id in PlayerIds) Books.Balance(id, ReceiptsOf(id));
    }

    /// <summary>
    /// Works directly on a player's records, and saves them as after a command. A running client sees the changes at its next sign-in.
    /// </summary>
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

    /// <summary>Returns the balances and trophies of all players, as text.</summary>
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

    /// <summary>
    /// Notes a line that the server logs, and whether it is explained. While the disk is in trouble, for example, each call that fails is
    /// logged.
    /// </summary>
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
