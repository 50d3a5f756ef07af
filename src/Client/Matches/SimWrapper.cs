using Gorvash.Economy;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Client;

/// <summary>The values that choose a match's stage. They are the same on all clients, and must be set before the match starts.</summary>
public sealed class MatchRoom
{
    public int AverageElo { get; set; }
    public int Seed { get; set; }
}

/// <summary>A match to start: with the players of the current relay room, or if `IsLocal`, only in this process.</summary>
public sealed record StartSimModel(int Seed, eGameModeType ModeType = eGameModeType.COMPETITIVE, bool IsLocal = false)
{
    /// <summary>In place of the account's name.</summary>
    public string? PlayerName { get; init; }
}

/// <summary>What the local player brings to a match.</summary>
public sealed record Entrant(RuntimePlayer Player, HeroLoadout Hero);

/// <summary>Where a match that went wrong is written down.</summary>
public sealed record DivergenceFolder(string Path);

/// <summary>Sets up a match in the same way on every client, passes it to the runner when the relay starts it, and ends it.</summary>
public sealed class SimWrapper(
    SimulationRunner runner,
    RelayClientWrapper relay,
    RoomAgreement agreement,
    MatchmakingService matchmaking,
    MultiplayerClientService client,
    MultiplayerBotsService botRules,
    BotsService bots,
    MatchRoom room,
    GorvashGameStaticModel game,
    DivergenceFolder divergences)
{
    Session? _session;

    public bool IsRunning => _session is not null && runner.IsSimRunning && runner.Game == _session;

    /// <summary>True if a match is running, or will start as soon as all other clients have set it up.</summary>
    public bool IsSetUp => _session is not null;

    /// <summary>Number of players in the match, including bots.</summary>
    public int CurrentPlayersAmount => _session?.Context.PlayerCount ?? 0;

    /// <summary>Place that the player would get by leaving now, counted from 0 for the winner. Null if leaving costs nothing.</summary>
    public int? Stake => _session is OnlineSession { HasStarted: true, End: null }
        ? PlayerPositions.OnLeaving(_session.Verified, _session.LocalPlayers[0])
        : null;

    /// <summary>All places in the ranking are final, or there is no match.</summary>
    public bool IsDecided => _session is null || PlayerPositions.AreFinal(_session.Verified);

    /// <summary>Why the match has broken off, if it has. It stays until the next start.</summary>
    public MatchEnd? End { get; private set; }

    /// <summary>Raised when a match has started, and the player's data and hero were sent to it.</summary>
    public event Action? Started;

    public void StartSim(StartSimModel model)
    {
        var seats = model.IsLocal ? [] : agreement.Seats ?? relay.PlayersInRoom;
        var humans = Math.Max(seats.Count, 1);
        botRules.SetBotsRoomConfiguration(!model.IsLocal && agreement.FillsWithBots, matchmaking.GetRoomElo(), humans);

        var heroes = seats.Select(HeroOf);
        var botModels = bots.GenerateBotsForCurrentRoom(model.Seed, matchmaking.GetRoomElo(), [.. heroes.DefaultIfEmpty(client.Hero)]);
        var content = MatchContent.BuiltIn.With(game);
        var isTutorial = model.ModeType == eGameModeType.TUTORIAL;
        var config = isTutorial ? content.Tutorial() : content.Competitive(model.Seed, room.AverageElo, botModels);
        config.GameModeSelected = model.ModeType;

        var context = content.NewContext(new MatchRules(config), humans + botModels.Count, botModels);
        var name = model.PlayerName ?? client.GetClientName(seats.Select(seat => seat.NickName));
        var player = new RuntimePlayer
        {
            ELO = client.GetClientMatchmakingRating(),
            PlayerName = name,
            HasSeasonPass = client.HasSeasonPass,
        };
        StartSim(context, model.IsLocal ? null : seats, new Entrant(player, client.Hero));
    }

    /// <summary>Starts a match from a finished context. If `seats` is null, it runs only in this process.</summary>
    public void StartSim(FrameContext context, IReadOnlyList<RelayPlayer>? seats, Entrant entrant)
    {
        FinishSim(disconnect: false);
        End = null;

        Log.Info($"#Sim Online# Starting SimRunner and requesting 1 player(s). player count {context.PlayerCount}");
        if (seats is null) StartSimRunner(new LocalSession(context, [0]), entrant, ping: null);
        else Join(context, seats, entrant);
        Log.Info("#Sim Online# Start Sim.");
    }

    /// <summary>Without `disconnect` the client gives up its seat and stays in the room, as a party does.</summary>
    public void FinishSim(bool disconnect)
    {
        if (disconnect) relay.Disconnect();
        if (_session is null) return;

        if (_session is OnlineSession && relay.IsInRoom) relay.Send(new RelayRequest.LeaveMatch());
        relay.ReceiveMatch(null);
        if (IsRunning) runner.Stop();
        else if (_session is OnlineSession { HasStarted: false }) _session.Dispose();

        _session = null;
        Log.Info("#Sim Online# Finish Sim.");
    }

    static HeroLoadout HeroOf(RelayPlayer player)
    {
        var properties = PlayerCustomPropertiesModel.GetPlayerCustomProperties(player);
        return new HeroLoadout(properties.SelectedCharacter ?? "", properties.SelectedCharacterLevel)
        {
            PlayerName = UserNameUtils.GetName(player.NickName),
        };
    }

    void Join(FrameContext context, IReadOnlyList<RelayPlayer> seats, Entrant entrant)
    {
        var seat = seats.TakeWhile(player => player.ActorNumber != relay.LocalPlayer?.ActorNumber).Count();
        var session = new OnlineSession(context, seat, seats.Count, MatchFingerprint.Of(context), relay.SendMatchPacket)
        {
            RoundTrip = () => relay.RoundTrip,
        };
        session.Ended += cause => OnEnded(session, cause);
        _session = session;

        relay.ReceiveMatch((packet, isReliable) =>
        {
            var hadStarted = session.HasStarted;
            session.Receive(packet, isReliable);
            if (!session.HasStarted || hadStarted) return;

            StartSimRunner(session, entrant, seats.Count > 1 ? () => (int)relay.RoundTrip.TotalMilliseconds : null);
        });
    }

    void StartSimRunner(Session session, Entrant entrant, Func<int>? ping)
    {
        var seat = session.LocalPlayers[0];
        var (player, hero) = entrant;
        Log.Info("#Player Connection# sending player data for player " + player.PlayerName);
        session.SendPlayerData(seat, RuntimePlayer.ToByteArray(player));
        new DynamicAssetService(game).SendCharacterDynamicAsset(session, seat, hero);

        _session = session;
        runner.Start(session, ping);
        Started?.Invoke();
    }

    void OnEnded(OnlineSession session, MatchEnd cause)
    {
        End = cause;
        Log.Warn($"#Sim Online# The match has broken off at tick {session.Verified.Number}: {cause}");
        if (cause is not (MatchEnd.Diverged or MatchEnd.Void or MatchEnd.Failed)) return;

        try
        {
            var path = DivergenceFile.Of(session).WriteTo(divergences.Path);
            Log.Warn($"#Sim Online# To see where it went wrong: dotnet run -c Release --project tools/Match -- --replay {path}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("#Sim Online# The match could not be written down", error);
        }
    }
}
