using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>
/// Brings the player back into their party after a lost connection or a crash, or when the
/// members lost each other before a match. The relay keeps the player's place for a while.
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
    /// <summary>Seconds between two tries, for the whole search, and to wait alone in the room. The others may need as long.</summary>
    const float TryEvery = 5, LongestSearch = 240, LongestAlone = 60;

    /// <summary>Name of the party's room. It is stored in a file to survive a crash.</summary>
    static readonly Setting<string> Room = new("PARTY_ROOM", "");

    string? _lastLeft;
    float _searched, _untilTry, _alone;

    public GameFeature Feature => GameFeature.PartyInvitations;

    /// <summary>True while the game tries to get back into the party, and also between two tries.</summary>
    public bool IsLookingForParty => preferences.Has(Room) && !party.IsLocalPlayerInParty;

    public void Initialize()
    {
        bus.Subscribe<OnJoinedRoom>(OnJoined);
        bus.Subscribe<OnLeftRoom>(OnLeft);
        bus.Subscribe<PartyTroubleEvent>(OnTrouble);
        _searched = 0;
        _untilTry = 0;
    }

    public void Tick(float deltaTime)
    {
        if (party is { IsReturning: true, IsLocalPlayerInParty: true }) WaitForTheOthers(deltaTime);
        if (!preferences.Has(Room) || party.IsEngaged || !chat.IsConnected || scenes is not [{ IsGameplaySceneLoaded: false }]) return;
        if (solo.Value.HasStarted || (_untilTry -= deltaTime) > 0) return;

        _untilTry = TryEvery;
        _searched += TryEvery;
        if (_searched <= LongestSearch) party.ReturnToParty(preferences.Get(Room));
        else Note(null);
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnJoinedRoom>(OnJoined);
        bus.UnSubscribe<OnLeftRoom>(OnLeft);
        bus.UnSubscribe<PartyTroubleEvent>(OnTrouble);

        // Ending the game also means leaving the party. A restart doesn't, since its cause is mostly a lost connection.
        // The party's graph has already stopped here, so only the room's name shows whether the player is in a party.
        if (party.CurrentRoomName is not null && !restartManager.IsRestarting) Note(null);
    }

    /// <summary>Leaves the party if nobody else comes back in time. Only called while the player is alone in its room.</summary>
    void WaitForTheOthers(float deltaTime)
    {
        _alone += deltaTime;
        if (_alone > LongestAlone) party.LeaveParty();
    }

    void OnJoined(OnJoinedRoom joined)
    {
        _searched = 0;
        _untilTry = 0;
        _alone = 0;
        Note(joined.RoomName);
    }

    /// <summary>Forgets the party's room, except after a failed try to get back into it, which is reported here too.</summary>
    void OnLeft(OnLeftRoom left)
    {
        if (!party.IsReturning) Note(null);
        _lastLeft = left.RoomName;
    }

    /// <summary>Looks for a lost party again if anybody can still be in it. `_lastLeft` names its room, which was just left.</summary>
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
