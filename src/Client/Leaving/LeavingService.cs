using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>The server that runs inside this program, and stops with it. `Guests` counts the others who are on it.</summary>
public sealed record OwnServer(Func<int> Guests);

/// <summary>What the player would give up by leaving now, and the way out of a match.</summary>
public sealed class LeavingService : IMatchMachine, IDisposable
{
    readonly SimWrapper _sim;
    readonly RelayClientWrapper _relay;
    readonly MultiplayerClientService _client;
    readonly MultiplayerBotsService _bots;
    readonly GorvashGameStaticModel _game;
    readonly Lazy<IMatchMachine[]> _machines;
    readonly OwnServer? _ownServer;
    bool _isOver;

    public LeavingService(
        SimWrapper sim,
        RelayClientWrapper relay,
        MultiplayerClientService client,
        MultiplayerBotsService bots,
        GorvashGameStaticModel game,
        Lazy<IMatchMachine[]> machines,
        OwnServer? ownServer = null)
    {
        _sim = sim;
        _relay = relay;
        _client = client;
        _bots = bots;
        _game = game;
        _machines = machines;
        _ownServer = ownServer;
        sim.Started += OnStarted;
    }

    /// <summary>True from the start of a match until it is over for the player.</summary>
    public bool IsPlaying => _sim.IsRunning && !_isOver;

    /// <summary>The match is over, and its prizes are on their way.</summary>
    public bool IsResultUnderway => _machines.Value.OfType<MatchMachine>().Any(machine => machine.IsResultUnderway);

    /// <summary>How many others are on the server inside this program, and lose it if the program ends.</summary>
    public int Guests => _ownServer?.Guests() ?? 0;

    /// <summary>
    /// Returns the trophies that the player would lose by leaving the match now. It is 0 in a
    /// match without other people or with a party, and if `quitsGame` also ends the server.
    /// </summary>
    public int TrophiesAtStake(bool quitsGame)
    {
        var isFree = _bots.IsInParty || _relay.PlayersInRoom.Count < 2 || (quitsGame && _ownServer is not null);
        if (!IsPlaying || isFree || _sim.Stake is not { } place) return 0;

        var rating = _client.GetClientMatchmakingRating();
        return Math.Min(MatchTrophies.PriceOfLeaving(_game, rating, place, _sim.CurrentPlayersAmount), rating);
    }

    public void LeaveMatch()
    {
        foreach (var machine in _machines.Value) machine.Leave();
    }

    public void FinishMultiplayer() => _isOver = true;

    public void Dispose() => _sim.Started -= OnStarted;

    void OnStarted() => _isOver = false;
}

sealed class LeavingModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<LeavingService>().AsSelf().As<IMatchMachine>().SingleInstance();
}
