using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// <summary>What a client asks of the relay's rooms. The answers come as <see cref="RelayReport"/>s.</summary>
[JsonDerivedType(typeof(JoinLobby), 1)]
[JsonDerivedType(typeof(CreateRoom), 2)]
[JsonDerivedType(typeof(JoinRandomRoom), 3)]
[JsonDerivedType(typeof(JoinRoom), 4)]
[JsonDerivedType(typeof(LeaveRoom), 5)]
[JsonDerivedType(typeof(SetPlayerProperties), 6)]
[JsonDerivedType(typeof(SetRoomVisible), 7)]
[JsonDerivedType(typeof(RaiseEvent), 8)]
[JsonDerivedType(typeof(LeaveMatch), 9)]
[JsonDerivedType(typeof(SetRoomOpen), 10)]
[JsonDerivedType(typeof(AdmitGuest), 12)]
public abstract record RelayRequest
{
    /// <summary>Announces a search for a room.</summary>
    public sealed record JoinLobby : RelayRequest;

    /// <summary>Creates a room. One with a name belongs to a party; the relay names the others.</summary>
    public sealed record CreateRoom(string? Name, bool IsVisible, bool IsOpen, RelayProperties Properties) : RelayRequest
    {
        /// <summary>The unique names of those who may join a party's room. `AdmitGuest` adds to them.</summary>
        public IReadOnlyList<string> Guests { get; init; } = [];
    }

    /// <summary>Joins the oldest visible, open room with space. A filter has the form "C0 BETWEEN 950 AND 1050".</summary>
    public sealed record JoinRandomRoom(string? Filter = null) : RelayRequest;

    /// <summary>Joins the room with this name, even if it is invisible.</summary>
    public sealed record JoinRoom(string Name) : RelayRequest;

    public sealed record LeaveRoom : RelayRequest;

    /// <summary>Changes properties of the player, but only if these currently hold the expected values.</summary>
    public sealed record SetPlayerProperties(RelayProperties Values, RelayProperties? Expected = null) : RelayRequest;

    public sealed record SetRoomVisible(bool IsVisible) : RelayRequest;

    /// <summary>Opens or closes the room. Only for the master. Nobody can join a closed room.</summary>
    public sealed record SetRoomOpen(bool IsOpen) : RelayRequest;

    /// <summary>Lets the player with this unique name into a party's room once, within the next few minutes. Only for the master.</summary>
    public sealed record AdmitGuest(string Nick) : RelayRequest;

    public sealed record RaiseEvent(byte Code, ReceiverGroup Receivers = ReceiverGroup.All, string? Content = null) : RelayRequest;

    /// <summary>Gives up the player's seat in the match, but stays in the room.</summary>
    public sealed record LeaveMatch : RelayRequest;
}

public enum ReceiverGroup
{
    /// <summary>Everybody in the room, including the sender.</summary>
    All,
    Others,
}
