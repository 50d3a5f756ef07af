using Gorvash.Client;

namespace Gorvash.Menus;

/// The trophy road. Trophies that were won or lost since the last visit are counted before the player's eyes.
sealed class EloRewardsMenuController(
    EloRewardsUIService service,
    EloRewardsSystem road,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<RewardOpeningMenuController> rewards,
    Lazy<FeatureInfoMenuController> featureInfo) : GorvashMenuController<EloRewardsMenuView>(EloRewardsLayout.Build)
{
    int? _lastTrophiesAmount;

    /// Opens the road at the prize that takes so many trophies.
    public Sequence ShowThreshold(int trophies) => ShowMenu().InsertCallback(0, () => Menu.JumpTo(trophies));

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.InfoButton, () => featureInfo.Value.ShowMenu(eFeatureInfoType.ELO_REWARDS));
        On(Menu.ClaimClicked, OnEloRewardClaimButtonClicked);
    }

    public override void OnMenuShowStarted()
    {
        var model = service.GetEloRewardsMenuUIModel();
        Menu.SetData(model);
        Menu.SetTrophies(_lastTrophiesAmount ?? model.CurrentTrophies);
        Menu.JumpToLastClaimedReward();
        _lastTrophiesAmount = model.CurrentTrophies;
    }

    protected override void PostShow() => Menu.SetTrophiesAnimated();

    void OnEloRewardClaimButtonClicked(string id)
    {
        if (!Menu.HasFocus || road.FindEloRewardById(id) is not { } reward || !road.CanBeClaimed(reward)) return;

        loadingPopup.Value.While(() => road.ClaimReward(reward, () =>
        {
            rewards.Value.Show(reward.Prizes());
            Menu.SetData(service.GetEloRewardsMenuUIModel());
        }));
    }
}
