using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The screen that counts the trophies won or lost in a match. The server's result may arrive before it opens, or after.</summary>
sealed class EloRangeSummaryMenuController(
    EloRangeSummaryMenuUIService service,
    MultiplayerCachedInfoService lastMatch,
    RemoteMatchService matches,
    LoadingPopupMenuController loadingPopup,
    GenericPopupMenuController popup,
    Texts texts,
    Lazy<GameSummaryMenuController> gameSummary) : GorvashMenuController<EloRangeSummaryMenuView>(EloRangeSummaryLayout.Build)
{
    bool _openedWithResults;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.ContinueButton, Continue);
        On<OnMatchResultsReceived>(_ => OnMatchResultsReceived());
    }

    public override void OnMenuShowStarted()
    {
        _openedWithResults = service.AreMatchResultsReady;
        Menu.SetData(service.GetEloRangeSummaryMenuUIModel());
    }

    protected override void PostShow()
    {
        if (_openedWithResults) ShowResults();
        else if (!service.AreMatchResultsReady && !lastMatch.HasPlayedWithParty) loadingPopup.ShowWhenPossible();
    }

    void OnMatchResultsReceived()
    {
        if (_openedWithResults) return;

        loadingPopup.HideWhenPossible();
        Menu.SetData(service.GetEloRangeSummaryMenuUIModel());
        ShowResults();
    }

    void ShowResults()
    {
        if (!lastMatch.HasPlayedWithParty) Menu.PlayEloAnimation();
        if (!matches.HasLastReportFailed) return;

        var (title, message) = (texts.Get("UI_SUMMARY_UNCOUNTED_TITLE"), texts.Get("UI_SUMMARY_UNCOUNTED"));
        popup.ShowMenu(new GenericPopupData(title, message, texts.Get("UI_ACCEPT")) { IsError = true });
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
