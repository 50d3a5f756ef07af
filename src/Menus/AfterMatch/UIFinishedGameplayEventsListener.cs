/*
 * Decides what follows a finished match, listening from Initialize until Dispose. The UI is
 * enabled in every case; then a running tutorial stops the handling, an unfinished onboarding goes
 * to its own use cases, and otherwise one of two summaries is asked to open.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Opens the summary screens after a match. A match played alone changes no trophies, so it skips the league's summary.</summary>
sealed class UIFinishedGameplayEventsListener(
    IMessageBus bus,
    GorvashUISystem uiSystem,
    IGorvashMusicService music,
    MultiplayerCachedInfoService lastMatch,
    ITutorialState tutorial,
    OnboardingService onboarding,
    Lazy<UIGameFinishedOnboardingUseCases> afterOnboardingMatch,
    Lazy<EloRangeSummaryMenuController> leagueSummary,
    Lazy<GameSummaryMenuController> gameSummary) : IInitializable, IDisposable
{
    public void Initialize() => bus.Subscribe<GameFinishedEvent>(OnGameFinished);

    public void Dispose() => bus.UnSubscribe<GameFinishedEvent>(OnGameFinished);

    void OnGameFinished(GameFinishedEvent finished)
    {
        uiSystem.EnableUI();
        if (tutorial.IsTutorialRunning) return;

        // The lazy services are read only in the branch that is taken, so a match creates no
        // screen that it doesn't need.
        if (onboarding.HasCompletedOnboarding) ShowSummaries();
        else afterOnboardingMatch.Value.OnGameFinished();
    }

    void ShowSummaries()
    {
        // Hides at once what is still open, so that the summary doesn't come up among older menus.
        uiSystem.HideAll(instantly: true);
        music.SetMusicContext(MusicContexts.Score);

        if (lastMatch.HasPlayedAlone) gameSummary.Value.ShowWhenPossible();
        else leagueSummary.Value.ShowWhenPossible();
    }
}
