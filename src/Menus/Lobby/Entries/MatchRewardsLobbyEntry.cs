using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Sent when the last onboarding match is ticked off, and the strip with these matches has disappeared from the lobby.</summary>
sealed record MatchRewardsGoneEvent : IMessageBusEvent;

/// <summary>The strip with the onboarding matches and what each pays. After the last one it disappears, and a tutorial starts.</summary>
sealed class MatchRewardsLobbyEntry() : LobbyEntry(LobbyPlace.MatchRewards)
{
    MatchRewardsInfoWidget _strip = null!;
    bool _isShown, _isLeaving;

    [Inject] public OnboardingService Onboarding { private get; init; } = null!;

    [Inject] public IMessageBus Bus { private get; init; } = null!;

    public MatchRewardsInfoWidget Strip => _strip;

    public override bool IsAvailable => _isShown || !Onboarding.HasCompletedOnboarding;

    public override Node Build() => MatchRewardsInfoWidget.Layout().As(out _strip);

    public override void Preview() => _strip.SetData(
    [
        new(new BasicResourceUIModel(eResource.MONEY, 100), IsCompleted: true),
        new(new BasicResourceUIModel(eResource.POWER_TOKENS, 10), IsCompleted: false),
        new(new BasicResourceUIModel(eResource.GORVASH_POINTS, 150), IsCompleted: false),
    ]);

    /// <summary>
    /// Updates the strip, except while the lobby takes no input. Then a reward is still flying to its counter, and the match is ticked off
    /// only when that arrives.
    /// </summary>
    public override void Refresh()
    {
        if (_isLeaving || !Lobby.Menu.IsInteractionEnabled) return;

        _isShown = true;
        _strip.SetData([.. Onboarding.Matches.Select(GetMatchRewardsInfoUIModel)]);
        if (Onboarding.HasCompletedOnboarding) Leave();
    }

    MatchRewardUIModel GetMatchRewardsInfoUIModel(OnboardingLocalMatchModel match) =>
        new(ResourceOf(match), Onboarding.HasBeenCompleted(match));

    static BasicResourceUIModel? ResourceOf(OnboardingLocalMatchModel match)
    {
        if (match.Rewards is not [var first, ..]) return null;
        if (first.Type == Prize.ResourceType) return new(first.Id, first.Amount);

        var type = first.Type.ToPrizeType();
        Log.Error($"#UI# reward type {type} not supported, only RESOURCE type is supported, reward type = {first.Type}");
        return null;
    }

    /// <summary>
    /// Fades the strip out. The lobby takes no input until then, but always does so afterwards, even if this is interrupted.
    /// </summary>
    void Leave()
    {
        _isLeaving = true;
        Lobby.Menu.SetInteractionEnabled(false);
        _strip.Hide().OnComplete(Gone).OnKill(() =>
        {
            _isShown = false;
            Lobby.Menu.SetInteractionEnabled(true);
        });
    }

    void Gone()
    {
        _isShown = false;
        Lobby.Refresh();
        Bus.Notify(new MatchRewardsGoneEvent());
    }
}
