using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Finds or makes a room near the player's rating, and answers questions about the room that the player is in.</summary>
public sealed class MatchmakingService(
    RelayClientWrapper relay,
    MultiplayerClientService client,
    MultiplayerBotsService bots,
    GorvashGameStaticModel game)
{
    public const int MaxPlayers = RelayProtocol.MaxPlayers;

    const string DEFAULT_SETTINGS = GameMatchmakingStaticModel.DefaultId;

    int _minMmr, _maxMmr, _wideningsLeft;

    /// <summary>Matchmaking settings of the player's league.</summary>
    public GameMatchmakingStaticModel Settings =>
        game.GetMatchmakingSettings(
            new EloRangesService(game).GetEloRangeStaticModel(client.GetClientMatchmakingRating())?.MatchmakingSettingsId)
        ?? game.GetMatchmakingSettings(DEFAULT_SETTINGS)
        ?? throw new GameDataException(
            $"There are no matchmaking settings for a rating of {client.GetClientMatchmakingRating()}, and no \"{DEFAULT_SETTINGS}\".");

    /// <summary>The rating of whoever made the room; outside one, the player's own.</summary>
    public int GetRoomElo() => relay.Room?.Properties.Number(RelayProtocol.PARAM_MMR_KEY) ?? client.GetClientMatchmakingRating();

    public bool IsRoomFull => relay.PlayersInRoom.Count == MaxPlayers;

    /// <summary>Number of players in the room, including bots if these will fill it. 0 outside a room.</summary>
    public int PlayersInRoomCount =>
        relay.IsInRoom ? Humans + (ShouldFillWithBots(timeElapsed: 0, hasTimedOut: false) ? NumberOfBots : 0) : 0;

    /// <summary>True once every player in the room has sent their id.</summary>
    public bool AllPlayersInRoomReady => Players.All(player => player.ClientId is not null);

    /// <summary>Number of free seats for bots, even if these are not called for yet. 0 if the room's league has no bots.</summary>
    public int NumberOfBots => bots.GetNumberOfBots(GetRoomElo(), Humans);

    int Humans => Math.Max(relay.PlayersInRoom.Count, 1);

    IEnumerable<PlayerCustomPropertiesModel> Players => relay.PlayersInRoom.Select(PlayerCustomPropertiesModel.GetPlayerCustomProperties);

    public string[] GetRivalIds() => [.. Players.Select(player => player.ClientId).OfType<string>().Except([client.GetClientId()])];

    public bool ShouldFillWithBots(float timeElapsed, bool hasTimedOut) =>
        bots.ShouldFillWithBots(GetRoomElo(), timeElapsed, Humans, hasTimedOut);

    public void SetGameConfigForBots(bool areEnabled) => bots.SetBotsRoomConfiguration(areEnabled, GetRoomElo(), Humans);

    /// <summary>Connects to the relay, and resets the range of ratings to search in. Does nothing if there is a connection.</summary>
    public void Connect()
    {
        if (relay.IsConnected) return;

        var rating = client.GetClientMatchmakingRating();
        var settings = Settings;
        _minMmr = rating - settings.startMmrRange;
        _maxMmr = rating + settings.startMmrRange;
        _wideningsLeft = settings.mmrIterations;
        Log.Info("#Relay# Relay connect start");
        relay.Connect(client.GetClientAppVersion());
    }

    public bool SearchRoomWithFilters()
    {
        var filter = FormattableString.Invariant($"{RelayProtocol.PARAM_MMR_KEY} BETWEEN {_minMmr} AND {_maxMmr}");
        Log.Info("Searching room with filter " + filter);
        return relay.Send(new RelayRequest.JoinRandomRoom(filter));
    }

    public bool SearchAnyRoom()
    {
        Log.Info("Searching any room");
        return relay.Send(new RelayRequest.JoinRandomRoom());
    }

    /// <summary>Widens the range of ratings to search in. Returns false once it can't get any wider.</summary>
    public bool IncreaseMmrRange()
    {
        if (_wideningsLeft < 1)
        {
            Log.Info("Increase range failed");
            return false;
        }

        _wideningsLeft--;
        _minMmr -= Settings.mmrDecrement;
        _maxMmr += Settings.mmrIncrement;
        Log.Info($"Increase range: MMR {_minMmr} to {_maxMmr}");
        return true;
    }

    public bool CreatePublicRoom()
    {
        var properties = new RelayProperties { [RelayProtocol.PARAM_MMR_KEY] = client.GetClientMatchmakingRating() };
        Log.Info($"Creating room with custom properties -> Key - {RelayProtocol.PARAM_MMR_KEY} = {client.GetClientMatchmakingRating()} ");
        return relay.Send(
            new RelayRequest.CreateRoom(Name: null, IsVisible: true, IsOpen: bots.ShouldRoomBeOpen(GetRoomElo()), properties));
    }

    public void SendEvent(eRelayEventCode code, ReceiverGroup receivers = ReceiverGroup.All, string? content = null)
    {
        if (!relay.Send(new RelayRequest.RaiseEvent((byte)code, receivers, content))) Log.Error($"Failed to send {code} game event");
    }
}
