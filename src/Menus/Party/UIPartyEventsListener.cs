using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Covers the lobby while the party gets ready for its match, and tells the player what has gone wrong.</summary>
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
    /// <summary>Time to read why the match or the party has ended, also for whoever is back at once.</summary>
    const float ShortestStay = 4;

    PartyTroubleEvent? _untold;

    /// <summary>Says that the player will be back in the party, or that the host has gone, until it is so no longer.</summary>
    GenericPopupData? _passing;
    bool _isAboutHost;
    float _shown;

    public bool HasUntoldTrouble => _untold is not null;

    public void Initialize()
    {
        bus.Subscribe<OnRecreateRoom>(Cover);
        bus.Subscribe<PartyTroubleEvent>(Note);
    }

    /// <summary>Not over a match's ranking or a tutorial, not before the loading screen has had its turn to go, and not in place of another message.</summary>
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
            PartyTrouble.MatchStopped => ("UI_MATCH_STOPPED_TITLE", "UI_MATCH_STOPPED"),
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

    /// <summary>One mishap can end both the match and the party, and the last word says most; but not of a server that has stopped.</summary>
    void Note(PartyTroubleEvent happened)
    {
        if (_untold is not { Trouble: PartyTrouble.MatchStopped }) _untold = happened;
    }
}
