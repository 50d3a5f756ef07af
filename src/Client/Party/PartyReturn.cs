using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// Brings the player back into the party whose line or game has died. The relay keeps their place for a while.
sealed class PartyReturn(
    PartyService party,
    Lazy<MultiplayerMachine> solo,
    ChatService chat,
    IGameplaySceneLoader[] scenes,
    Preferences preferences,
    IMessageBus bus) : IGameService
{
    /// Kept in a file, since a game that has died remembers nothing else.
    static readonly Setting<string> Room = new("PARTY_ROOM", "");

    string? _lastLeft;

    public GameFeature Feature => GameFeature.PartyInvitations;

    public void Initialize()
    {
        bus.Subscribe<OnJoinedRoom>(Remember);
        bus.Subscribe<OnLeftRoom>(Forget);
        bus.Subscribe<PartyTroubleEvent>(RememberIfLost);
    }

    /// As soon as the server is there again, and the player has nothing else to do.
    public void Tick(float deltaTime)
    {
        if (!preferences.Has(Room) || party.IsEngaged || !chat.IsConnected || scenes is not [{ IsGameplaySceneLoaded: false }]) return;
        if (solo.Value.HasStarted) return;

        party.ReturnToParty(preferences.Get(Room));
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnJoinedRoom>(Remember);
        bus.UnSubscribe<OnLeftRoom>(Forget);
        bus.UnSubscribe<PartyTroubleEvent>(RememberIfLost);

        // Whoever ends the game leaves the party.
        if (party.IsEngaged) Note(null);
    }

    void Remember(OnJoinedRoom joined) => Note(joined.RoomName);

    void Forget(OnLeftRoom left)
    {
        _lastLeft = left.RoomName;
        Note(null);
    }

    /// Comes after the leaving.
    void RememberIfLost(PartyTroubleEvent happened)
    {
        if (happened.Trouble == PartyTrouble.Lost && !party.IsEngaged) Note(_lastLeft);
    }

    void Note(string? room)
    {
        if (room is null) preferences.Delete(Room);
        else preferences.Set(Room, room);
        preferences.TrySave();
    }
}
