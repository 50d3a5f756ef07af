using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>Returns to the lobby after an onboarding match, without a summary, and locks it until a win is reported and paid.</summary>
sealed class UIGameFinishedOnboardingUseCases(
    OnboardingService onboarding,
    MultiplayerCachedInfoService lastMatch,
    GorvashUISystem uiSystem,
    MainMenuController lobby,
    LoadingPopupMenuController loadingPopup,
    IResourcesTrackingUIService tracking,
    IGorvashMusicService music)
{
    public void OnGameFinished()
    {
        var hasWon = !lastMatch.LocalPlayerHasDiedLastMatch;
        onboarding.SendAnalytics(hasWon ? "Win" : "Lose");
        if (hasWon) lobby.Menu.SetInteractionEnabled(false);

        uiSystem.HideTopMostMenuWithSequence().AppendCallback(() =>
        {
            music.SetMusicContext(MusicContexts.OnboardingMatchFinished);
            if (hasWon) loadingPopup.While(() => onboarding.CompleteCurrentMatch(ProcessRewards, OnMatchCompleteFail));
        });
    }

    /// <summary>Lets the rewards fly to their counters. Season points come last, from the match's own place on the strip.</summary>
    void ProcessRewards(OnboardingLocalMatchModel match)
    {
        var gains = PrizesUIService.AmountsIn(match.Rewards).ToLookup(gain => gain.Resource == eResource.GORVASH_POINTS);
        var place = lobby.Entry<MatchRewardsLobbyEntry>().Strip.GetCurrentMatchRectTransform ?? lobby.Menu.Node;

        tracking.ShowResourcesTracking([.. gains[false]], lobby.Menu.Node)
            .AppendCallback(() => tracking.ShowResourcesTracking([.. gains[true]], place).AppendCallback(OnMatchCompleteFail));
    }

    void OnMatchCompleteFail()
    {
        lobby.Menu.SetInteractionEnabled(true);
        lobby.Refresh();
    }
}
