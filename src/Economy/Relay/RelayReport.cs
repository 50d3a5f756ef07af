using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// What the relay tells a client. All in a room hear of its changes in one order, their own included.
[JsonDerivedType(typeof(ConnectedToMaster), 1)]
[JsonDerivedType(typeof(JoinedLobby), 2)]
[JsonDerivedType(typeof(CreatedRoom), 3)]
[JsonDerivedType(typeof(CreateRoomFailed), 4)]
[JsonDerivedType(typeof(JoinedRoom), 5)]
[JsonDerivedType(typeof(JoinRoomFailed), 6)]
[JsonDerivedType(typeof(JoinRandomFailed), 7)]
[JsonDerivedType(typeof(LeftRoom), 8)]
[JsonDerivedType(typeof(PlayerEntered), 9)]
[JsonDerivedType(typeof(PlayerLeft), 10)]
[JsonDerivedType(typeof(MasterSwitched), 11)]
[JsonDerivedType(typeof(PlayerPropertiesChanged), 12)]
[JsonDerivedType(typeof(RoomPropertiesChanged), 13)]
[JsonDerivedType(typeof(EventRaised), 14)]
[JsonDerivedType(typeof(Refused), 15)]
[JsonDerivedType(typeof(RoomRated), 16)]
public abstract record RelayReport
{
    /// Connected and in no room: after connecting, and after leaving one. The count includes parties.
    public sealed record ConnectedToMaster(int RoomCount) : RelayReport;

    public sealed record JoinedLobby(int RoomCount) : RelayReport;

    /// `JoinedRoom` follows.
    public sealed record CreatedRoom : RelayReport;

    public sealed record CreateRoomFailed(RelayRefusal Code) : RelayReport;

    public sealed record JoinedRoom(RelayRoom Room, int ActorNumber) : RelayReport;

    public sealed record JoinRoomFailed(RelayRefusal Code) : RelayReport;

    public sealed record JoinRandomFailed(RelayRefusal Code) : RelayReport;

    /// Asked for or not: a room that looks for players waits for nobody whose game or line stands still.
    public sealed record LeftRoom : RelayReport;

    public sealed record PlayerEntered(RelayPlayer Player) : RelayReport;

    public sealed record PlayerLeft(RelayPlayer Player, RoomExit Exit = RoomExit.Left) : RelayReport;

    /// Comes before the old master's `PlayerLeft`.
    public sealed record MasterSwitched(int ActorNumber) : RelayReport;

    /// With all of the player's properties as they are now. Comes also when their line falls silent, and when it is back.
    public sealed record PlayerPropertiesChanged(RelayPlayer Player) : RelayReport;

    public sealed record RoomPropertiesChanged(bool IsVisible, bool IsOpen) : RelayReport;

    /// The room's rating was not that of its master's hero, and is now.
    public sealed record RoomRated(int Rating) : RelayReport;

    /// The relay writes the sender's actor number.
    public sealed record EventRaised(byte Code, int Sender, string? Content) : RelayReport;

    /// For the requests that have no failure of their own.
    public sealed record Refused(RelayRefusal Code) : RelayReport;
}

/// How somebody came to be in a room no more.
public enum RoomExit
{
    /// They said so.
    Left,

    /// The party's leader has sent them away.
    Expelled,

    /// Their game has hung up.
    GameClosed,

    /// Their line has been dead for too long, or their game hung.
    LineLost,
}

/// The players stand by actor number, which is the order in which they came.
public sealed record RelayRoom(
    string Name,
    bool IsVisible,
    bool IsOpen,
    RelayProperties Properties,
    int MasterNumber,
    IReadOnlyList<RelayPlayer> Players);

/// Id and name come from the ticket, so they can be believed.
public sealed record RelayPlayer(int ActorNumber, string UserId, string NickName, RelayProperties Properties)
{
    /// Nothing has come from them for some seconds. They keep their place for a while, since a line that drops often heals.
    public bool IsSilent { get; init; }
}
