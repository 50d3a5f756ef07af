using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>
/// Brings the player back into the party whose line or game has died, or whose members lost each other on the way to a match.
/// The relay keeps their place for a while.
/// </summary>
public sealed class PartyReturn(
    PartyService party,
    Lazy<MultiplayerMachine> solo,
    ChatService chat,
    IGameplaySceneLoader[] scenes,
    Preferences preferences,
    RestartManager restartManager,
    IMessageBus bus) : IGameService
{
    /// <summary>In seconds. The others may need as long to be back themselves.</summary>
    const float TryEvery = 5, LongestSearch = 240, LongestAlone = 60;

    /// <summary>Kept in a file, since a game that has died remembers nothing else.</summary>
    static readonly Setting<string> Room = new("PARTY_ROOM", "");

    string? _lastLeft;
    float _searched, _untilTry, _alone;
    bool _isTrying, _hasMadeRoom;

    public GameFeature Feature => GameFeature.PartyInvitations;

    /// <summary>Between two tries too.</summary>
    public bool IsLookingForParty => preferences.Has(Room) && !party.IsLocalPlayerInParty;

    public void Initialize()
    {
        bus.Subscribe<OnJoinedRoom>(OnJoined);
        bus.Subscribe<OnLeftRoom>(OnLeft);
        bus.Subscribe<PartyTroubleEvent>(OnTrouble);
        _searched = 0;
        _untilTry = 0;
        _isTrying = false;
        _hasMadeRoom = false;
    }

    public void Tick(float deltaTime)
    {
        if (_hasMadeRoom) WaitForTheOthers(deltaTime);
        if (!preferences.Has(Room) || party.IsEngaged || !chat.IsConnected || scenes is not [{ IsGameplaySceneLoaded: false }]) return;
        if (solo.Value.HasStarted || (_untilTry -= deltaTime) > 0) return;

        _untilTry = TryEvery;
        _searched += TryEvery;
        _isTrying = _searched <= LongestSearch;
        if (_isTrying) party.ReturnToParty(preferences.Get(Room));
        else Note(null);
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnJoinedRoom>(OnJoined);
        bus.UnSubscribe<OnLeftRoom>(OnLeft);
        bus.UnSubscribe<PartyTroubleEvent>(OnTrouble);

        // Whoever ends the game leaves the party. A restart is seldom the player's wish, and mostly comes of a dropped line.
        if (party.IsEngaged && !restartManager.IsRestarting) Note(null);
    }

    /// <summary>Somebody has to make the room anew when all have left it.</summary>
    void WaitForTheOthers(float deltaTime)
    {
        _alone += deltaTime;
        _hasMadeRoom = party.PlayersInRoomAmount == 1;
        if (_hasMadeRoom && _alone > LongestAlone) party.LeaveParty();
    }

    void OnJoined(OnJoinedRoom joined)
    {
        _hasMadeRoom = _isTrying && party.PlayersInRoomAmount == 1;
        _isTrying = false;
        _searched = 0;
        _untilTry = 0;
        _alone = 0;
        Note(joined.RoomName);
    }

    /// <summary>A try that has failed ends like this too.</summary>
    void OnLeft(OnLeftRoom left)
    {
        if (!_isTrying) Note(null);
        _lastLeft = left.RoomName;
        _isTrying = false;
    }

    /// <summary>By now the player has left the room, so `_lastLeft` names it.</summary>
    void OnTrouble(PartyTroubleEvent happened)
    {
        var isSomebodyLeft = happened.Deserter is null || party.LastMembers.Count > 2;
        var isSought = happened.Trouble is PartyTrouble.Lost or PartyTrouble.Scattered or PartyTrouble.Deserted;
        if (isSought && isSomebodyLeft && !party.IsEngaged) Note(_lastLeft);
    }

    void Note(string? room)
    {
        if (room is null) preferences.Delete(Room);
        else preferences.Set(Room, room);
        preferences.TrySave();
    }
}
