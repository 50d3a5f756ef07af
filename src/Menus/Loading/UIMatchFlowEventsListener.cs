using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Sim;

namespace Gorvash.Menus;

/// <summary>Shows the search screen during a search, hides all menus during a match, and shows them again if the match fails.</summary>
sealed class UIMatchFlowEventsListener(
    IMessageBus bus,
    GorvashUISystem uiSystem,
    SimulationRunner runner,
    Lazy<LoadingScreenMenuController> search) : IInitializable, IDisposable
{
    const float FadeSeconds = .2f;

    Sequence? _handover;

    public void Initialize()
    {
        bus.Subscribe<MatchmakingStartedEvent>(ShowSearch);
        bus.Subscribe<SearchBegunAnewEvent>(Reset);
        bus.Subscribe<GameStartLockedEvent>(Lock);
        bus.Subscribe<MatchmakingCancelledEvent>(HideSearch);
        bus.Subscribe<MatchAbortedEvent>(Return);
        runner.Subscribe<EventStartPhasePreShop>(this, HandOver);
    }

    public void Dispose()
    {
        bus.UnSubscribe<MatchmakingStartedEvent>(ShowSearch);
        bus.UnSubscribe<SearchBegunAnewEvent>(Reset);
        bus.UnSubscribe<GameStartLockedEvent>(Lock);
        bus.UnSubscribe<MatchmakingCancelledEvent>(HideSearch);
        bus.UnSubscribe<MatchAbortedEvent>(Return);
        runner.Unsubscribe(this);
    }

    void ShowSearch(MatchmakingStartedEvent started) => search.Value.ShowWhenPossible();

    void Reset(SearchBegunAnewEvent begun) => search.Value.Reset();

    void Lock(GameStartLockedEvent locked) => search.Value.OnGameStartLocked();

    void HideSearch(MatchmakingCancelledEvent cancelled) => search.Value.HideWhenPossible();

    /// <summary>
    /// Fades the menus out when a match's first phase starts, since its ready screen already covers the arena. Later phases are ignored,
    /// because a match that is still being reported may go through them while the player already sees the summaries.
    /// </summary>
    void HandOver(EventStartPhasePreShop started)
    {
        if (started.Phase != 0) return;

        // A screen that was open before the search, such as the party's chat, would shine through it.
        var covered = uiSystem.MenusStack.Reverse().SkipWhile(menu => menu != search.Value.Menu).Skip(1).ToList();
        covered.ForEach(menu => menu.Node.Require<Canvas>().Enabled = false);

        var menus = uiSystem.UIContainer.Require<CanvasGroup>();
        _handover = UIAnimations.FadeOut(menus, FadeSeconds).AppendCallback(() =>
        {
            menus.Alpha = 1;
            covered.ForEach(menu => menu.Node.Require<Canvas>().Enabled = true);
        });
    }

    void Return(MatchAbortedEvent aborted)
    {
        _handover?.Complete();
        uiSystem.EnableUI();
        search.Value.HideWhenPossible(instantly: true);
    }
}
