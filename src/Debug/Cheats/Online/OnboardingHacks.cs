/*
 * Completes the current onboarding match and prints the progress, all through OnboardingService.
 */
using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class OnboardingHacks(OnboardingService onboarding, DebugOutput output) : ICheats
{
    /// <summary>
    /// The second callback gets no reason, so its message lists the possible ones.
    /// </summary>
    public void CompleteCurrentMatch() => onboarding.CompleteCurrentMatch(
        match => output.Info($"#Onboarding# {match.ID} is completed"),
        () => output.Info("#Onboarding# No match was completed: onboarding is over or switched off, or the server has refused"));

    /// <summary>
    /// Tests each match anew, so the count is current and can't exceed the total.
    /// </summary>
    public void PrintCurrentCompletedMatches() =>
        output.Info($"#Onboardng# Current Completed Matches : {onboarding.Matches.Count(onboarding.HasBeenCompleted)}");

    public void PrintTotalMatches() => output.Info($"#Onboarding# total matches : {onboarding.Matches.Count}");

    public void PrintIsOnboardingCompleted() => output.Info($"#Onboarding# Is Onboarding completed : {onboarding.HasCompletedOnboarding}");
}
