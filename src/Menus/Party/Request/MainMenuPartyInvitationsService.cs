using Gorvash.Client;

namespace Gorvash.Menus;

/// An invitation interrupts nothing: it waits until the player is in the lobby with nothing else to do.
sealed class MainMenuPartyInvitationsService(
    PartyInvitationSystem invitations,
    PartyService party,
    FriendsService friends,
    GorvashUISystem uiSystem,
    PartyRequestMenuController request,
    ILobbyProgress? progress = null)
{
    bool IsFree => uiSystem.MenusStack is [] && progress is not { IsAnyTutorialRunning: true } && !party.IsEngaged && !request.IsBusy;

    public void TryShowPartyRequestMenu()
    {
        if (!IsFree || invitations.FirstReceived is not { IDMasterPlayer: var inviter }) return;

        if (friends.GetFriend(inviter) is { } friend) request.ShowMenu(new FriendUIModel(friend));
        else invitations.Decline(inviter);
    }
}
