using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.MatchView;

namespace Gorvash.Menus;

/// <summary>Handles Escape when there is no screen to go back to, and the window's close button. Asks before anything is lost.</summary>
sealed class WayOutController(
    Scene scene,
    NodeTree tree,
    UIStage stage,
    Texts texts,
    GorvashUISystem uiSystem,
    Lazy<LeavingService> leaving,
    Lazy<TutorialScene> firstMatch,
    Lazy<LoadingScreenMenuController> search,
    Lazy<IUILoadingScreenService> searching) : IWayOut, IInitializable, IDisposable
{
    /// <summary>Seconds to wait for a match's result before the game quits without it.</summary>
    const float LongestWaitForResult = 5;

    LeavePopup _popup = null!;

    public bool IsAsking => _popup.IsAsking;

    public void Initialize()
    {
        _popup = scene.Add(LeavePopup.Layout()).Require<LeavePopup>();
        uiSystem.WayOut = this;
        tree.Closing = HoldsWindow;
    }

    public void Dispose() => tree.Closing = null;

    /// <summary>True while a tutorial locks the back button, and so Escape: leaving a tutorial doesn't mean quitting the game.</summary>
    bool IsHeldByTutorial => !stage.Filter.Lets(UISystem.BackButtonName);

    /// <summary>
    /// Asks whether to leave the match, to stop the search or to quit the game. In the first match, asks about quitting, because there is
    /// no lobby to go back to yet. Does nothing at the match's ranking, which has its own button for leaving.
    /// </summary>
    public void OnBackKey()
    {
        if (IsAsking) _popup.Stay();
        else if (leaving.Value.IsPlaying && !firstMatch.Value.IsTutorialSceneLoaded) LeaveMatch();
        else if (search.Value is { IsOpen: true, Menu.CanBeCancelled: true }) StopSearching();
        else if (leaving.Value.IsPlaying || (uiSystem.ScreenOnTop is not null && !IsHeldByTutorial)) Quit();
    }

    /// <summary>
    /// Called when the window is about to close. Returns true to keep it open: to ask, if the player would lose something, or to wait for a
    /// match's result.
    /// </summary>
    bool HoldsWindow()
    {
        if (leaving.Value.IsPlaying || leaving.Value.Guests > 0) Quit();
        else if (leaving.Value.IsResultUnderway) tree.StartRoutine(QuitWithResult());
        else return false;
        return true;
    }

    IEnumerator<Wait> QuitWithResult()
    {
        var end = tree.Clock.RealTime + LongestWaitForResult;
        yield return Wait.Until(() => !leaving.Value.IsResultUnderway || tree.Clock.RealTime > end);
        tree.Quit();
    }

    void LeaveMatch() => Ask("UI_LEAVE_MATCH", "UI_LEAVE",
        () => leaving.Value.IsPlaying ? PriceOfMatch(quits: false) : null,
        leaving.Value.LeaveMatch);

    void StopSearching() => Ask("UI_LEAVE_SEARCH", "UI_LEAVE_STOP",
        () => search.Value is { IsOpen: true, Menu.CanBeCancelled: true } ? texts.Get("UI_LEAVE_FREE") : null,
        searching.Value.CancelMatchMaking);

    void Quit()
    {
        if (_popup.Question is { QuitsGame: true }) return;
        Ask("UI_LEAVE_GAME", "UI_LEAVE_QUIT", PriceOfQuitting, tree.Quit, quitsGame: true);
    }

    void Ask(string titleKey, string leaveKey, Func<string?> price, Action leave, bool quitsGame = false) =>
        _popup.Ask(new LeaveQuestion(texts.Get(titleKey), texts.Get(leaveKey), price, leave)
        {
            IsInMatch = () => leaving.Value.IsPlaying,
            QuitsGame = quitsGame,
        });

    string PriceOfQuitting() => leaving.Value.Guests switch
    {
        1 => texts.Get("UI_LEAVE_ONE_GUEST"),
        > 1 and var guests => texts.Get("UI_LEAVE_GUESTS", guests),
        _ => firstMatch.Value.IsTutorialSceneLoaded ? texts.Get("UI_LEAVE_FIRST_MATCH") : PriceOfMatch(quits: true),
    };

    string PriceOfMatch(bool quits) => leaving.Value.TrophiesAtStake(quits) switch
    {
        0 => texts.Get("UI_LEAVE_FREE"),
        1 => texts.Get("UI_LEAVE_COSTS_ONE"),
        var trophies => texts.Get("UI_LEAVE_COSTS", trophies),
    };
}
