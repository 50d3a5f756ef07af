using Gorvash.Client;

namespace Gorvash.Menus;

sealed class LeavePartyLobbyEntry() : LobbyEntry(LobbyPlace.LeaveParty)
{
    public required PartyUIService Service { private get; init; }

    public required PartyService Party { private get; init; }

    public override bool IsAvailable => Service.ShouldLeavePartyButtonBeVisible;

    public override void Open() => Party.LeaveParty();
}
