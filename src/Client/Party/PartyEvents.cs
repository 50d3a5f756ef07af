using Gorvash.Client.Kernel;

namespace Gorvash.Client;

// How screens, chat and invitations learn what becomes of the party.

/// The player has come into the party's room: for the first time, or again for a match.
sealed record OnJoinedRoom(string RoomName) : IMessageBusEvent;

/// The player is out of the party, or never got in.
sealed record OnLeftRoom(string RoomName) : IMessageBusEvent;

/// Something that the lobby shows has changed: who is there, who leads, their heroes, who is ready.
public sealed record PartyChangedEvent : IMessageBusEvent;

/// All are ready. The party goes on when `Proceed` is called, so that a screen can cover its coming and going.
public sealed record OnRecreateRoom(Action Proceed) : IMessageBusEvent;

/// Something that the player has to be told.
public sealed record PartyTroubleEvent(PartyTrouble Trouble) : IMessageBusEvent;

public enum PartyTrouble
{
    /// The room could not be made or entered.
    NoRoom,

    /// The match is off, and the player is still in the party.
    NoMatch,

    /// The server has stopped in the middle of the match.
    MatchStopped,

    /// The party has ended for this player against their will.
    Lost,

    /// The party has ended for all, since the server has.
    HostGone,

    /// Somebody didn't come along when the party set off for its match, so its room is gone.
    Scattered,

    Expelled,
}
