using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// What a client asks of the relay's rooms. The answers come as <see cref="RelayReport"/>s.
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
    /// Announces a search for a room.
    public sealed record JoinLobby : RelayRequest;

    /// A room with a name is a party's; the others are named by the relay.
    public sealed record CreateRoom(string? Name, bool IsVisible, bool IsOpen, RelayProperties Properties) : RelayRequest
    {
        /// The unique names of those who may join a party's room. `AdmitGuest` adds to them.
        public IReadOnlyList<string> Guests { get; init; } = [];
    }

    /// The oldest visible, open room with space. A filter has the form "C0 BETWEEN 950 AND 1050".
    public sealed record JoinRandomRoom(string? Filter = null) : RelayRequest;

    /// Finds invisible rooms too.
    public sealed record JoinRoom(string Name) : RelayRequest;

    public sealed record LeaveRoom : RelayRequest;

    /// Applies only if the player's properties hold what is expected.
    public sealed record SetPlayerProperties(RelayProperties Values, RelayProperties? Expected = null) : RelayRequest;

    public sealed record SetRoomVisible(bool IsVisible) : RelayRequest;

    /// Only for the master. Nobody can join a closed room.
    public sealed record SetRoomOpen(bool IsOpen) : RelayRequest;

    /// Only for the master. It lets this unique name into a party's room once, within the next few minutes.
    public sealed record AdmitGuest(string Nick) : RelayRequest;

    public sealed record RaiseEvent(byte Code, ReceiverGroup Receivers = ReceiverGroup.All, string? Content = null) : RelayRequest;

    /// Gives up the seat and stays in the room.
    public sealed record LeaveMatch : RelayRequest;
}

public enum ReceiverGroup
{
    /// The sender too.
    All,
    Others,
}
