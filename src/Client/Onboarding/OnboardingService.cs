using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

public sealed record OnboardingLocalMatchModel(string ID, int Index, string? Wave, IReadOnlyList<Prize> Rewards);

/// <summary>
/// The practice matches for new players, which run on this machine alone. The server stores the index of the last one that was won.
/// Unless `ONBOARDING_ENABLED` is set, the onboarding counts as completed for everybody, and `CompleteCurrentMatch` fails.
/// </summary>
public sealed class OnboardingService(
    GameSettings settings,
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    IStatisticsProvider statistics,
    CallFactory calls,
    IAnalyticsProvider analytics) : IGameService
{
    public GameFeature Feature => GameFeature.Onboarding;

    /// <summary>In the order of the game data.</summary>
    public IReadOnlyList<OnboardingLocalMatchModel> Matches { get; private set; } = [];

    /// <summary>Returns the first match that isn't won yet, or null if all are won.</summary>
    public OnboardingLocalMatchModel? GetCurrentMatch() => Matches.Where(match => !HasBeenCompleted(match)).MinBy(match => match.Index);

    public bool HasCompletedOnboarding => !settings.ONBOARDING_ENABLED || !ShouldDoOnboarding || GetCurrentMatch() is null;

    /// <summary>Whoever has played for trophies needs no practice.</summary>
    bool ShouldDoOnboarding => statistics.GetProgressValue("PLAY_ANY", 0) < 1;

    public void Initialize() => Matches = [.. game.onboardingMatches.Keys.Zip(game.onboardingMatches.Values, ModelOf)];

    public bool HasBeenCompleted(OnboardingLocalMatchModel match) => records.LastOnboardingMatchIndex >= match.Index;

    public void CompleteCurrentMatch(Action<OnboardingLocalMatchModel>? onSuccess = null, Action? onFailure = null)
    {
        if (HasCompletedOnboarding || GetCurrentMatch() is not { } match)
        {
            onFailure?.Invoke();
            return;
        }

        calls.Send<CallCompleteMatch>(call => call.MatchID = match.ID, _ => onSuccess?.Invoke(match), call =>
        {
            Log.Info($"#Onboarding# Complete call for match {match.ID} error with code {call.ErrorCode} ");
            onFailure?.Invoke();
        });
    }

    /// <summary>"Start", "Win" or "Lose", of the current match.</summary>
    public void SendAnalytics(string what)
    {
        if (GetCurrentMatch() is not { } match) return;

        analytics.SendEvent(new DesignEvent(match.ID, Categories: ["Tutorial", "OnboardingChallenge", what]));
    }

    public void Dispose() => Matches = [];

    OnboardingLocalMatchModel ModelOf(string id, GameOnboardingLocalMatchStaticModel match) =>
        new(id, match.index, match.wave, [.. (match.rewards ?? []).Select(RewardOf).OfType<Prize>()]);

    Prize? RewardOf(string id)
    {
        var reward = game.onboardingMatchesRewards.Find(id);
        if (reward is null) Log.Info("#Onboarding# Did not find reward with id " + id);
        return reward?.ToPrize();
    }
}

sealed class CallCompleteMatch(CallContext context) : CallSessionBinded(context, Wire.CompleteOnboardingMatch.Path)
{
    public string MatchID { set => AddParameter(Wire.CompleteOnboardingMatch.Match, value); }
}
