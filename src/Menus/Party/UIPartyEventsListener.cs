using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Shows the loading screen while the party prepares its match, and tells the player what has gone wrong with the party.</summary>
sealed class UIPartyEventsListener(
    IMessageBus bus,
    GorvashUISystem uiSystem,
    IGameplaySceneLoader scenes,
    Texts texts,
    PartyService party,
    ChatService chat,
    KnownNames names,
    ITutorialState tutorial,
    Lazy<LoadingScreenMenuController> loadingScreen,
    Lazy<GenericPopupMenuController> popup) : IInitializable, ITickable, IDisposable
{
    /// <summary>Seconds for which a message about a lost match or party stays at least, even if the player is back at once.</summary>
    const float ShortestStay = 4;

    PartyTroubleEvent? _untold;

    /// <summary>The open message about a lost party or host, or null. It is withdrawn once the player or the host is back.</summary>
    GenericPopupData? _passing;
    bool _isAboutHost;
    float _shown;

    public bool HasUntoldTrouble => _untold is not null;

    public void Initialize()
    {
        bus.Subscribe<OnRecreateRoom>(Cover);
        bus.Subscribe<PartyTroubleEvent>(Note);
    }

    /// <summary>
    /// Shows the last trouble in a popup. Waits until no match's ranking, tutorial or other message is open and no menu is moving, so that
    /// the loading screen can close first.
    /// </summary>
    public void Tick(float deltaTime)
    {
        if (_passing is not null) WithdrawOnceBack(deltaTime);
        if (_untold is not { Trouble: var trouble } happened || scenes.IsGameplaySceneLoaded) return;
        if (uiSystem.IsAnyMenuMoving || popup.Value.IsOpen || tutorial.IsTutorialRunning) return;

        _untold = null;
        var (title, message) = trouble switch
        {
            PartyTrouble.NoRoom => ("UI_ROOM_ERROR_TITLE", "UI_CREATE_ROOM_ERROR"),
            PartyTrouble.NoMatch => ("UI_PARTY_ERROR_TITLE", "UI_PARTY_ERROR"),
            PartyTrouble.MatchStopped => ("UI_HOST_GONE_TITLE", "UI_HOST_GONE_FROM_MATCH"),
            PartyTrouble.Lost => ("UI_PARTY_LOST_TITLE", "UI_PARTY_LOST"),
            PartyTrouble.HostGone => ("UI_HOST_GONE_TITLE", "UI_HOST_GONE"),
            PartyTrouble.Scattered => ("UI_PARTY_SCATTERED_TITLE", "UI_PARTY_SCATTERED"),
            PartyTrouble.Deserted => ("UI_PARTY_ERROR_TITLE", "UI_PARTY_DESERTED"),
            _ => ("UI_PARTY_EXPELLED_TITLE", "UI_PARTY_EXPELLED"),
        };
        var words = texts.Get(message, names.Of(happened.Deserter ?? ""));
        var data = new GenericPopupData(texts.Get(title), words, texts.Get("UI_ACCEPT")) { IsError = true };
        popup.Value.ShowMenu(data);
        _isAboutHost = trouble is PartyTrouble.HostGone or PartyTrouble.MatchStopped;
        _passing = _isAboutHost || trouble is PartyTrouble.Lost or PartyTrouble.Scattered ? data : null;
        _shown = 0;
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnRecreateRoom>(Cover);
        bus.UnSubscribe<PartyTroubleEvent>(Note);
    }

    void WithdrawOnceBack(float deltaTime)
    {
        _shown += deltaTime;
        var isBack = _isAboutHost ? chat.IsConnected : party.PlayersInRoomAmount > 1;
        if (_shown < ShortestStay || !isBack) return;

        popup.Value.Withdraw(_passing!);
        _passing = null;
    }

    void Cover(OnRecreateRoom recreating) => loadingScreen.Value.ShowWhenPossible(recreating.Proceed);

    /// <summary>
    /// Keeps the trouble until it can be shown. The same cause can end both the match and the party; the later event says more, unless the
    /// first one was `MatchStopped`.
    /// </summary>
    void Note(PartyTroubleEvent happened)
    {
        if (_untold is not { Trouble: PartyTrouble.MatchStopped }) _untold = happened;
    }
}
