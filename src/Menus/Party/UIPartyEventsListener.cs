using Gorvash.Client.Kernel;
using Gorvash.Client;

namespace Gorvash.Menus;

/// Covers the lobby while the party gets ready for its match, and tells the player what has gone wrong.
sealed class UIPartyEventsListener(
    IMessageBus bus,
    GorvashUISystem uiSystem,
    IGameplaySceneLoader scenes,
    Texts texts,
    PartyService party,
    ITutorialState tutorial,
    Lazy<LoadingScreenMenuController> loadingScreen,
    Lazy<GenericPopupMenuController> popup) : IInitializable, ITickable, IDisposable
{
    /// Time to read why the match or the party has ended, also for whoever is back at once.
    const float ShortestStay = 4;

    PartyTrouble? _untold;

    /// Says that the player will be back in the party.
    GenericPopupData? _passing;
    float _shown;

    public void Initialize()
    {
        bus.Subscribe<OnRecreateRoom>(Cover);
        bus.Subscribe<PartyTroubleEvent>(Note);
    }

    /// Not over a match's ranking or a tutorial, not before the loading screen has had its turn to go, and not in place of another message.
    public void Tick(float deltaTime)
    {
        if (_passing is not null) WithdrawOnceBack(deltaTime);
        if (_untold is not { } trouble || scenes.IsGameplaySceneLoaded || uiSystem.IsAnyMenuMoving || popup.Value.IsOpen) return;
        if (tutorial.IsTutorialRunning) return;

        _untold = null;
        var (title, message) = trouble switch
        {
            PartyTrouble.NoRoom => ("UI_ROOM_ERROR_TITLE", "UI_CREATE_ROOM_ERROR"),
            PartyTrouble.NoMatch => ("UI_PARTY_ERROR_TITLE", "UI_PARTY_ERROR"),
            PartyTrouble.MatchStopped => ("UI_MATCH_STOPPED_TITLE", "UI_MATCH_STOPPED"),
            PartyTrouble.Lost => ("UI_PARTY_LOST_TITLE", "UI_PARTY_LOST"),
            PartyTrouble.HostGone => ("UI_HOST_GONE_TITLE", "UI_HOST_GONE"),
            PartyTrouble.Scattered => ("UI_PARTY_SCATTERED_TITLE", "UI_PARTY_SCATTERED"),
            _ => ("UI_PARTY_EXPELLED_TITLE", "UI_PARTY_EXPELLED"),
        };
        var data = new GenericPopupData(texts.Get(title), texts.Get(message), texts.Get("UI_ACCEPT")) { IsError = true };
        popup.Value.ShowMenu(data);
        (_passing, _shown) = (trouble is PartyTrouble.Lost or PartyTrouble.HostGone or PartyTrouble.Scattered ? data : null, 0);
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnRecreateRoom>(Cover);
        bus.UnSubscribe<PartyTroubleEvent>(Note);
    }

    void WithdrawOnceBack(float deltaTime)
    {
        _shown += deltaTime;
        if (_shown < ShortestStay || party.PlayersInRoomAmount < 2) return;

        popup.Value.Withdraw(_passing!);
        _passing = null;
    }

    void Cover(OnRecreateRoom recreating) => loadingScreen.Value.ShowWhenPossible(recreating.Proceed);

    /// One mishap can end both the match and the party, and the last word says most; but not of a server that has stopped.
    void Note(PartyTroubleEvent happened)
    {
        if (_untold != PartyTrouble.MatchStopped) _untold = happened.Trouble;
    }
}
