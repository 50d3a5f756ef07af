using Autofac;

namespace Gorvash.Debug;

/// <summary>Opens single screens, without the conditions under which the game would show them.</summary>
sealed class UIHacks(
    Scene lobby,
    DialogService dialogs,
    FriendsService friends,
    PartyService party,
    KnownNames names,
    MultiplayerMachine match,
    UserModel user,
    GorvashGameStaticModel game,
    DebugOutput output) : ICheats
{
    public eFeatureInfoType FeatureType { get; set; }
    public int BoxIndex { get; set; }

    /// <summary>For the dialog, a hero's id without `HERO_`. For the foe's page, the foe's id.</summary>
    public string CharacterId { get; set; } = "default";

    public string MessageKey { get; set; } = "DIALOG_SAMPLE";
    public string MessageSheet { get; set; } = DialogMessageData.ScriptSheet;

    /// <summary>
    /// For the party's request and the quick chat, a player's unique name. For the profile, an account's id. If empty, the player's own.
    /// </summary>
    public string UserId { get; set; } = "";

    string Nick => UserId == "" ? user.Nick.Value : UserId;

    public void ShowFeatureInfoMenu() => Open<FeatureInfoMenuController>(menu => menu.ShowMenu(FeatureType));

    public void ShowPlayGameFeatureMenu() =>
        Open<PlayGameFeatureMenuController>(menu => menu.ShowMenu(ePlayGameFeatureType.FIRST_TUTORIAL));

    public void ShowGameSummary() => OpenAlone<GameSummaryMenuController>(menu => menu.ShowMenu());

    public void ShowDialogPopup() => dialogs.Popup.HidePopup(ShowDialog);

    public void HideDialogPopup() => dialogs.Popup.HidePopup();

    public void ShowWelcomeMenu() => Open<WelcomeMenuController>(menu => menu.ShowMenu());

    public void HideWelcomeMenu() => lobby.Scope.Resolve<WelcomeMenuController>().HideWhenPossible();

    public void ShowDialog()
    {
        var hero = CharacterId == "default" ? "DIZ" : CharacterId.ToUpperInvariant();
        dialogs.Popup.SetDialogBoxData(BoxIndex);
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

    public void ShowPartyRequestMenu() => Open<PartyRequestMenuController>(menu => menu.ShowMenu(friends.GetFriend(Nick) is { } friend
        ? new FriendUIModel(friend, names)
        : new FriendUIModel(Nick, "", eFriendState.ONLINE, Elo: 0)));

    public void ShowInviteFriendPopup() => Open<FriendInvitePopupController>(menu => menu.ShowMenu());

    public void ShowCodexMenu() => Open<CodexMenuController>(menu => menu.ShowMenu());

    public void ShowEnemyInfoMenu()
    {
        var id = CharacterId.ToUpperInvariant();
        if (game.enemies.Find(id) is null) output.Error($"There is no foe '{id}'. EnemiesHacks prints their ids.");
        else Open<EnemyInfoMenuController>(menu => menu.ShowMenu(id));
    }

    public void ShowQuickChatMessage()
    {
        var words = lobby.Scope.Resolve<Texts>().Get(MessageKey);
        lobby.Scope.Resolve<MainMenuController>().Entry<PartyFrontLobbyEntry>().ShowQuickMessage(Nick, words);
    }

    public void ShowUserInfoMenu() => Open<UserInfoMenuController>(menu => menu.ShowMenu(UserId == "" ? user.Id : UserId));

    /// <summary>
    /// Opens a summary, unless the player is in a party.
    /// A summary leads to the search for a match, which can't run while a party uses the connection.
    /// </summary>
    void OpenAlone<TController>(Action<TController> show) where TController : class, IGorvashMenuController
    {
        if (party.IsEngaged) output.Info("Leave the party first.");
        else Open(show);
    }

    /// <summary>
    /// Opens a screen, if the player sees the lobby.
    /// The editor also works in a match, or over the very screen that is asked for, where the game itself would never open that screen.
    /// </summary>
    void Open<TController>(Action<TController> show) where TController : class, IGorvashMenuController
    {
        if (lobby.Scope.Resolve<MainMenuController>().IsInFront) show(lobby.Scope.Resolve<TController>());
        else output.Info("Go back to the lobby first.");
    }
}

/// <summary>Shows season points flying into the lobby's bar. Press `CachePoints`, gain some points, press `TryShowAnimation`.</summary>
sealed class UIGorvashPointsEffectsHacks(MainMenuController lobby, DebugOutput output) : ICheats
{
    public void AddPoints() =>
        output.Error("No call adds 75 gorvash_points: the server gives nothing away. Skip a level of the season pass, or play a match.");

    public void CachePoints() => lobby.Entry<SeasonPassLobbyEntry>().CachedCurrentPoints();

    public void TryShowAnimation() => lobby.Entry<SeasonPassLobbyEntry>().Refresh();
}

sealed class NewsHacks(NewsSystem news, DebugOutput output) : ICheats
{
    public string NewsId { get; set; } = "NEWS_WELCOME";

    public void PrintNews()
    {
        foreach (var item in news.News)
        {
            output.Info("#News# NEW " + item.ID);
            output.Info("#News# ---- TITLE: " + item.Title);
            output.Info("#News# ---- DESCRIPTION: " + item.Description);
            output.Info($"#News# ---- Has Been Read: {item.HasBeenRead}");
            output.Info($"#News# ---- Is Visible?: {item.IsVisible}");
            output.Info("#News# --------------------------------------");
        }
    }

    public void MarkAsRead()
    {
        if (news.FindNews(NewsId) is { } item) news.MarkAsRead(item);
        else output.Error($"#News# There is no news '{NewsId}'.");
    }
}

/// <summary>
/// Loads the same asset again and again, and shows each copy. The key 1 closes the bundles that were opened for the scene.
/// The key 2 returns the last copy to its bundle, but leaves it on the screen.
/// </summary>
sealed class AtlasBundleTester(Scene lobby, IAssetProvider assets, IMessageBus bus, DebugOutput output) : ICheats
{
    const int OverTheMenus = 70, MostCopies = 40;

    readonly Stack<string> _loaded = [];

    Node? _parent;
    float _elapsed;

    /// <summary>The name of a scene template or, if there is none, of a picture.</summary>
    public string Asset { get; set; } = "currency_coin";

    /// <summary>The seconds from one copy to the next.</summary>
    public float MaxTime { get; set; } = 5;

    public void Start()
    {
        Stop();
        _parent = lobby.Add(new Node(nameof(AtlasBundleTester), Place.TopRight(1000, 400).Inset(Theme.SideMargin, 160))
        {
            new Canvas(layer: OverTheMenus),
            new GridLayout(88, 88, 12) { Align = Align.TopLeft },
            new Ticking(Tick),
        });
    }

    public void Stop()
    {
        _parent?.Destroy();
        _loaded.Clear();
        _elapsed = 0;
    }

    void Tick(NodeTree tree)
    {
        _elapsed += tree.Clock.Delta;
        if (_elapsed > MaxTime && _parent!.Children.Count < MostCopies) Load();

        if (tree.Input.WasPressed(Key.D1)) bus.Notify(new ExitSceneEvent());
        if (tree.Input.WasPressed(Key.D2) && _loaded.TryPop(out var name))
            output.Info($"#Assets# {name} was {(assets.UnloadResource(name) ? "handed back to its bundle" : "from no open bundle")}");
    }

    void Load()
    {
        _elapsed = 0;
        var copy = assets.ProvideResourceByName<SceneTemplate>(Asset)?.Make()
            ?? (assets.ProvideResourceByName<Sprite>(Asset) is { } picture ? new Node(Asset) { new Image(picture) } : null);

        if (copy is null)
        {
            output.Error($"#Assets# No provider has '{Asset}'.");
            Stop();
            return;
        }

        _parent!.Add(copy);
        _loaded.Push(Asset);
    }

    sealed class Ticking(Action<NodeTree> tick) : Component
    {
        protected override void OnUpdate() => tick(Tree);
    }
}
