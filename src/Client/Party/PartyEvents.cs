using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

// Events that tell screens, chat and invitations about changes in the party.

/// <summary>The player has come into the party's room: for the first time, or again for a match.</summary>
sealed record OnJoinedRoom(string RoomName) : IMessageBusEvent;

/// <summary>The player is out of the party, or never got in.</summary>
sealed record OnLeftRoom(string RoomName) : IMessageBusEvent;

/// <summary>Something that the lobby shows has changed: who is there, who leads, their heroes, who is ready.</summary>
public sealed record PartyChangedEvent : IMessageBusEvent;

/// <summary>Another player has left the party. Not sent when all members briefly leave the room before a match.</summary>
public sealed record OnOtherPlayerLeftRoom(string NickName, RoomExit Exit) : IMessageBusEvent;

/// <summary>All members are ready. `Proceed` makes the party change its room. Call it once a screen hides the comings and goings.</summary>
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

    /// <summary>The party has ended for all members because the server has stopped.</summary>
    HostGone,

    /// <summary>The party has ended because its members didn't all reach the new room for the match.</summary>
    Scattered,

    /// <summary>Somebody has closed their game after all were ready, so there is no match.</summary>
    Deserted,

    Expelled,
}
