using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

// How screens, chat and invitations learn what becomes of the party.

/// <summary>The player has come into the party's room: for the first time, or again for a match.</summary>
sealed record OnJoinedRoom(string RoomName) : IMessageBusEvent;

/// <summary>The player is out of the party, or never got in.</summary>
sealed record OnLeftRoom(string RoomName) : IMessageBusEvent;

/// <summary>Something that the lobby shows has changed: who is there, who leads, their heroes, who is ready.</summary>
public sealed record PartyChangedEvent : IMessageBusEvent;

/// <summary>Somebody else is in the party no more. Before a match all leave its room for a moment, which isn't told.</summary>
public sealed record OnOtherPlayerLeftRoom(string NickName, RoomExit Exit) : IMessageBusEvent;

/// <summary>All are ready. The party goes on when `Proceed` is called, so that a screen can cover its coming and going.</summary>
public sealed record OnRecreateRoom(Action Proceed) : IMessageBusEvent;

/// <summary>Something that the player has to be told. `Deserter` is the unique name of whoever has closed their game.</summary>
public sealed record PartyTroubleEvent(PartyTrouble Trouble, string? Deserter = null) : IMessageBusEvent;

public enum PartyTrouble
{
    /// <summary>The room could not be made or entered.</summary>
    NoRoom,

    /// <summary>The match is off, and the player is still in the party.</summary>
    NoMatch,

    /// <summary>The server has stopped in the middle of the match.</summary>
    MatchStopped,

    /// <summary>The party has ended for this player against their will.</summary>
    Lost,

    /// <summary>The party has ended for all, since the server has.</summary>
    HostGone,

    /// <summary>Somebody didn't come along when the party set off for its match, so its room is gone.</summary>
    Scattered,

    /// <summary>Somebody has closed their game after all were ready, so there is no match.</summary>
    Deserted,

    Expelled,
}
