using Gorvash.Client.Online;

namespace Gorvash.Menus;

/// Counts the trophies that a match has won or lost. The server's answer may come before it opens, or after.
sealed class EloRangeSummaryMenuController(
    EloRangeSummaryMenuUIService service,
    MultiplayerCachedInfoService lastMatch,
    LoadingPopupMenuController loadingPopup,
    Lazy<GameSummaryMenuController> gameSummary) : GorvashMenuController<EloRangeSummaryMenuView>(EloRangeSummaryLayout.Build)
{
    bool _openedWithResults;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.ContinueButton, Continue);
        On<MatchResultsReceivedEvent>(_ => OnMatchResultsReceived());
    }

    public override void OnMenuShowStarted()
    {
        _openedWithResults = service.AreMatchResultsReady;
        Menu.SetData(service.GetEloRangeSummaryMenuUIModel());
    }

    protected override void PostShow()
    {
        if (lastMatch.HasPlayedWithParty) return;

        if (_openedWithResults) Menu.PlayEloAnimation();
        else if (!service.AreMatchResultsReady) loadingPopup.ShowWhenPossible();
    }

    void OnMatchResultsReceived()
    {
        if (_openedWithResults) return;

        loadingPopup.HideWhenPossible();
        Menu.SetData(service.GetEloRangeSummaryMenuUIModel());
        if (!lastMatch.HasPlayedWithParty) Menu.PlayEloAnimation();
    }

    void Continue()
    {
        if (Menu.IsPlayingSequences)
        {
            Menu.SkipSequence();
            return;
        }

        HideMenuInstantly();
        gameSummary.Value.ShowWhenPossible();
    }
}
