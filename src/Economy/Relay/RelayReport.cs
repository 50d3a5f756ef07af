using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// <summary>What the relay tells a client. All in a room hear of its changes in one order, their own included.</summary>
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
    /// <summary>Connected and in no room: after connecting, and after leaving one. The count includes parties.</summary>
    public sealed record ConnectedToMaster(int RoomCount) : RelayReport;

    public sealed record JoinedLobby(int RoomCount) : RelayReport;

    /// <summary>`JoinedRoom` follows.</summary>
    public sealed record CreatedRoom : RelayReport;

    public sealed record CreateRoomFailed(RelayRefusal Code) : RelayReport;

    public sealed record JoinedRoom(RelayRoom Room, int ActorNumber) : RelayReport;

    public sealed record JoinRoomFailed(RelayRefusal Code) : RelayReport;

    public sealed record JoinRandomFailed(RelayRefusal Code) : RelayReport;

    /// <summary>Asked for or not: a room that looks for players waits for nobody whose game or line stands still.</summary>
    public sealed record LeftRoom : RelayReport;

    public sealed record PlayerEntered(RelayPlayer Player) : RelayReport;

    public sealed record PlayerLeft(RelayPlayer Player, RoomExit Exit = RoomExit.Left) : RelayReport;

    /// <summary>Comes before the old master's `PlayerLeft`.</summary>
    public sealed record MasterSwitched(int ActorNumber) : RelayReport;

    /// <summary>With all of the player's properties as they are now. Comes also when their line falls silent, and when it is back.</summary>
    public sealed record PlayerPropertiesChanged(RelayPlayer Player) : RelayReport;

    public sealed record RoomPropertiesChanged(bool IsVisible, bool IsOpen) : RelayReport;

    /// <summary>The room's rating was not that of its master's hero, and is now.</summary>
    public sealed record RoomRated(int Rating) : RelayReport;

    /// <summary>The relay writes the sender's actor number.</summary>
    public sealed record EventRaised(byte Code, int Sender, string? Content) : RelayReport;

    /// <summary>For the requests that have no failure of their own.</summary>
    public sealed record Refused(RelayRefusal Code) : RelayReport;
}

/// <summary>How somebody came to be in a room no more.</summary>
public enum RoomExit
{
    /// <summary>They said so.</summary>
    Left,

    /// <summary>The party's leader has sent them away.</summary>
    Expelled,

    /// <summary>Their game has hung up.</summary>
    GameClosed,

    /// <summary>Their line has been dead for too long, or their game hung.</summary>
    LineLost,
}

/// <summary>The players stand by actor number, which is the order in which they came.</summary>
public sealed record RelayRoom(
    string Name,
    bool IsVisible,
    bool IsOpen,
    RelayProperties Properties,
    int MasterNumber,
    IReadOnlyList<RelayPlayer> Players);

/// <summary>Id and name come from the ticket, so they can be believed.</summary>
public sealed record RelayPlayer(int ActorNumber, string UserId, string NickName, RelayProperties Properties)
{
    /// <summary>Nothing has come from them for some seconds. They keep their place for a while, since a line that drops often heals.</summary>
    public bool IsSilent { get; init; }
}
