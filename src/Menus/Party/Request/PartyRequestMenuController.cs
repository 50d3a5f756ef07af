using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The popup with a friend's invitation, to be accepted or declined. It closes by itself when the invitation expires.</summary>
sealed class PartyRequestMenuController(
    PartyInvitationSystem invitations,
    PartyInvitationUseCases useCases,
    FriendsService friends,
    KnownNames names,
    LoadingPopupMenuController loadingPopup) : GorvashMenuController<PartyRequestMenuView>(PartyRequestMenuView.Layout)
{
    FriendUIModel _inviter = null!;
    bool _isAnswering;

    /// <summary>True until the player's answer is sent, which happens after the popup has closed.</summary>
    public bool IsBusy => IsOpen || IsTransitioning || _isAnswering;

    public void ShowMenu(FriendUIModel inviter)
    {
        _inviter = inviter;
        ShowMenu();
    }

    public override void OnMenuShowStarted() => Menu.SetData(_inviter);

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.AcceptButton, () => CloseThen(() => loadingPopup.While(() => Answer(useCases.Accept))));
        On(Menu.RejectButton, () => CloseThen(() => Answer(invitations.Decline)));
        On<PartyInvitationsChangedEvent>(_ =>
        {
            if (invitations.GetInvitation(_inviter.FriendID) is null) HideWhenPossible();
        });
        On<FriendsChangedEvent>(_ =>
        {
            if (friends.GetFriend(_inviter.FriendID) is { } friend) Menu.SetData(_inviter = new FriendUIModel(friend, names));
        });
    }

    void CloseThen(Action next)
    {
        _isAnswering = true;
        HideMenu().AppendCallback(next);
    }

    void Answer(Action<string> answer)
    {
        _isAnswering = false;
        answer(_inviter.FriendID);
    }
}

/// <summary>An invitation interrupts nothing: it waits until the player is in the lobby with nothing else to do.</summary>
sealed class MainMenuPartyInvitationsService(
    PartyInvitationSystem invitations,
    PartyService party,
    FriendsService friends,
    KnownNames names,
    GorvashUISystem uiSystem,
    PartyRequestMenuController request,
    ILobbyProgress? progress = null)
{
    bool IsFree => uiSystem.MenusStack is [] && progress is not { IsAnyTutorialRunning: true } && party.CanGiveWay && !request.IsBusy;

    public void TryShowPartyRequestMenu()
    {
        if (!IsFree || invitations.FirstReceived is not { IDMasterPlayer: var inviter }) return;

        if (friends.GetFriend(inviter) is { } friend) request.ShowMenu(new FriendUIModel(friend, names));
        else invitations.Decline(inviter);
    }
}
