using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The last screen after a match. It leads to the next match, or back to the lobby.</summary>
sealed class GameSummaryMenuController(
    GameSummaryMenuUIService service,
    PartyInvitationSystem invitations,
    PartyInvitationUseCases invitationUseCases,
    FriendsService friends,
    KnownNames names,
    MainMenuUIService lobby,
    IGorvashMusicService music,
    ReviewUIService review)
    : GorvashMenuController<GameSummaryMenuView>(GameSummaryLayout.Build)
{
    bool _hasPlans;

    protected override void PreShow() => _hasPlans = false;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.PlayAgainButton, PlayAgain);
        On(Menu.PlayAnywayButton, PlayAgain);
        On(Menu.LeaveAloneButton, () => HideMenu());
        On(Menu.ToTutorialButton, () => HideMenu());
        On<OnMatchResultsReceived>(_ => Menu.SetData(service.GetGameSummaryMenuModel()));

        On(Menu.Invitation.Accepted, Join);
        On(Menu.Invitation.Rejected, invitations.Decline);
        On<PartyInvitationsChangedEvent>(_ => RefreshInvitation());
        On<FriendsChangedEvent>(_ => RefreshInvitation());
    }

    public override void OnMenuShowStarted()
    {
        Menu.SetData(service.GetGameSummaryMenuModel());
        RefreshInvitation();
    }

    protected override void PreHide() => Menu.Quests.StopCounting();

    /// <summary>
    /// Asks for a review, unless the player goes on to a match or party. Waits for the next picture: by then the lobby has the focus again,
    /// and a tutorial that is due has started.
    /// </summary>
    protected override void PostHide()
    {
        if (!_hasPlans) Menu.Node.After(0, review.TryShowReviewPopup);
    }

    void RefreshInvitation()
    {
        var inviter = invitations.FirstReceived is { } invitation ? friends.GetFriend(invitation.IDMasterPlayer) : null;
        Menu.Invitation.SetData(inviter is null ? null : new FriendUIModel(inviter, names));
    }

    void Join(string inviter)
    {
        _hasPlans = true;
        invitationUseCases.Accept(inviter);
        HideMenu();
    }

    void PlayAgain()
    {
        _hasPlans = true;
        HideMenuInstantly();
        lobby.PlayGame();
        music.SetMusicContext(MusicContexts.MainMenu);
    }
}
