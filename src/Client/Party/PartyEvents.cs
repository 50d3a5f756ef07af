using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

// How screens, chat and invitations learn what becomes of the party.

/// The player has come into the party's room: for the first time, or again for a match.
sealed record OnJoinedRoom(string RoomName) : IMessageBusEvent;

/// The player is out of the party, or never got in.
sealed record OnLeftRoom(string RoomName) : IMessageBusEvent;

/// Something that the lobby shows has changed: who is there, who leads, their heroes, who is ready.
public sealed record PartyChangedEvent : IMessageBusEvent;

/// Somebody else is in the party no more. Before a match all leave its room for a moment, which isn't told.
public sealed record OnOtherPlayerLeftRoom(string NickName, RoomExit Exit) : IMessageBusEvent;

/// All are ready. The party goes on when `Proceed` is called, so that a screen can cover its coming and going.
public sealed record OnRecreateRoom(Action Proceed) : IMessageBusEvent;

/// Something that the player has to be told. `Deserter` is the unique name of whoever has closed their game.
public sealed record PartyTroubleEvent(PartyTrouble Trouble, string? Deserter = null) : IMessageBusEvent;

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

    /// Somebody has closed their game after all were ready, so there is no match.
    Deserted,

    Expelled,
}
