using Autofac;
using Gorvash.Client;

namespace Gorvash.Workshop;

/// Opens single screens, whatever has or hasn't happened before.
sealed class UIHacks(
    Scene lobby,
    DialogService dialogs,
    FriendsService friends,
    PartyService party,
    MultiplayerMachine match,
    UserModel user,
    GorvashGameStaticModel game,
    DebugOutput output) : ICheats
{
    public eFeatureInfoType FeatureType { get; set; }
    public int BoxIndex { get; set; }

    /// A hero's short name for the dialog, and a foe's id for its page.
    public string CharacterId { get; set; } = "default";

    public string MessageKey { get; set; } = "DIALOG_SAMPLE";
    public string MessageSheet { get; set; } = DialogMessageData.ScriptSheet;

    /// A unique name for the party's request and the quick chat, and an account's id for the profile. Empty, it is the player.
    public string UserId { get; set; } = "";

    string Nick => UserId == "" ? user.Nick.Value : UserId;

    public void ShowFeatureInfoMenu() => Open<FeatureInfoMenuController>(menu => menu.ShowMenu(FeatureType));

    public void ShowPlayGameFeatureMenu() =>
        Open<PlayGameFeatureMenuController>(menu => menu.ShowMenu(ePlayGameFeatureType.FIRST_TUTORIAL));

    public void ShowGameSummary() => OpenAlone<GameSummaryMenuController>(menu => menu.ShowMenu());

    public void ShowDialogPopup() => dialogs.Popup.Hide(ShowDialog);

    public void HideDialogPopup() => dialogs.Popup.Hide();

    public void ShowWelcomeMenu() => Open<WelcomeMenuController>(menu => menu.ShowMenu());

    public void HideWelcomeMenu() => lobby.Scope.Resolve<WelcomeMenuController>().HideWhenPossible();

    public void ShowDialog()
    {
        var hero = CharacterId == "default" ? "DIZ" : CharacterId.ToUpperInvariant();
        dialogs.Popup.SetBoxType(BoxIndex);
        dialogs.ShowCharacter(new DialogCharacterData(hero) { Expression = "", Alignment = eCharacterAlignment.Left });
        dialogs.ShowMessage(
            new DialogMessageData(MessageKey, MessageSheet) { ColorCode = CharacterId },
            new DialogTitleData($"HERO_{hero}_NAME", "CHARACTERS", CharacterId),
            onLineDismissed: HideDialogPopup);
    }

    public void ShowEloRangeSummaryMenu() => OpenAlone<EloRangeSummaryMenuController>(menu =>
    {
        // Or it would wait for the result of a match that was never played.
        match.IsLastMatchResultReceivedActive = true;
        menu.ShowMenu();
    });

    public void ShowPartyRequestMenu() => Open<PartyRequestMenuController>(menu => menu.ShowMenu(
        friends.GetFriend(Nick) is { } friend ? new FriendUIModel(friend) : new FriendUIModel(Nick, "", eFriendState.ONLINE, Elo: 0)));

    public void ShowInviteFriendPopup() => Open<FriendInvitePopupController>(menu => menu.ShowMenu());

    public void ShowCodexMenu() => Open<CodexMenuController>(menu => menu.ShowMenu());

    public void ShowEnemyInfoMenu()
    {
        var id = CharacterId.ToUpperInvariant();
        if (game.enemies.Find(id) is null) output.Error($"There is no foe '{id}'. EnemiesHacks prints their ids.");
        else Open<EnemyInfoMenuController>(menu => menu.ShowMenu(id));
    }

    public void ShowQuickChatMessage() =>
        lobby.Scope.Resolve<MainMenuController>().Entry<PartyFrontLobbyEntry>().ShowQuickMessage(Nick, MessageKey);

    public void ShowUserInfoMenu() => Open<UserInfoMenuController>(menu => menu.ShowMenu(UserId == "" ? user.Id : UserId));

    /// The summaries lead to a search, and a party has the connection to itself.
    void OpenAlone<TController>(Action<TController> show) where TController : class, IGorvashMenuController
    {
        if (party.IsEngaged) output.Info("Leave the party first.");
        else Open(show);
    }

    /// The editor can be pressed where no screen would offer the way: in a match, or over the very screen that is asked for.
    void Open<TController>(Action<TController> show) where TController : class, IGorvashMenuController
    {
        if (lobby.Scope.Resolve<MainMenuController>().Menu.HasFocus) show(lobby.Scope.Resolve<TController>());
        else output.Info("Go back to the lobby first.");
    }
}
