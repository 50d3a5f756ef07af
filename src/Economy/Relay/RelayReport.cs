using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// <summary>What the relay tells a client. All players in a room receive its changes in the same order, including their own.</summary>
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
    /// <summary>The client is connected and in no room: after connecting, and after leaving a room. The count includes parties.</summary>
    public sealed record ConnectedToMaster(int RoomCount) : RelayReport;

    public sealed record JoinedLobby(int RoomCount) : RelayReport;

    /// <summary>The client's new room exists. `JoinedRoom` follows.</summary>
    public sealed record CreatedRoom : RelayReport;

    public sealed record CreateRoomFailed(RelayRefusal Code) : RelayReport;

    public sealed record JoinedRoom(RelayRoom Room, int ActorNumber) : RelayReport;

    public sealed record JoinRoomFailed(RelayRefusal Code) : RelayReport;

    public sealed record JoinRandomFailed(RelayRefusal Code) : RelayReport;

    /// <summary>
    /// The client is no longer in the room, whether it asked for that or not. A room that looks for players
    /// removes those whose game or connection hangs.
    /// </summary>
    public sealed record LeftRoom : RelayReport;

    public sealed record PlayerEntered(RelayPlayer Player) : RelayReport;

    public sealed record PlayerLeft(RelayPlayer Player, RoomExit Exit = RoomExit.Left) : RelayReport;

    /// <summary>Another player is the room's master now. Comes before the old master's `PlayerLeft`.</summary>
    public sealed record MasterSwitched(int ActorNumber) : RelayReport;

    /// <summary>
    /// Has all of the player's properties as they are now. Also sent when the player's connection falls silent, and when it is back.
    /// </summary>
    public sealed record PlayerPropertiesChanged(RelayPlayer Player) : RelayReport;

    public sealed record RoomPropertiesChanged(bool IsVisible, bool IsOpen) : RelayReport;

    /// <summary>The relay has corrected the room's rating, which was not that of its master's hero.</summary>
    public sealed record RoomRated(int Rating) : RelayReport;

    /// <summary>An event that a player in the room has raised. `Sender` is that player's actor number, written by the relay.</summary>
    public sealed record EventRaised(byte Code, int Sender, string? Content) : RelayReport;

    /// <summary>A request was refused. For requests that have no failure report of their own.</summary>
    public sealed record Refused(RelayRefusal Code) : RelayReport;
}

/// <summary>Why a player is no longer in a room.</summary>
public enum RoomExit
{
    /// <summary>The player's game asked to leave.</summary>
    Left,

    /// <summary>The party's leader has removed the player.</summary>
    Expelled,

    /// <summary>The player's game has closed the connection.</summary>
    GameClosed,

    /// <summary>The player's connection was silent for too long, or the game hung.</summary>
    LineLost,
}

/// <summary>A room as a client sees it. Its players are in the order of their actor numbers, in which they came.</summary>
public sealed record RelayRoom(
    string Name,
    bool IsVisible,
    bool IsOpen,
    RelayProperties Properties,
    int MasterNumber,
    IReadOnlyList<RelayPlayer> Players);

/// <summary>A player in a room. Id and name come from the player's ticket, so nobody can fake them.</summary>
public sealed record RelayPlayer(int ActorNumber, string UserId, string NickName, RelayProperties Properties)
{
    /// <summary>
    /// True if nothing has arrived from the player for some seconds. The player keeps the place for a while,
    /// since a connection that drops often comes back.
    /// </summary>
    public bool IsSilent { get; init; }
}
