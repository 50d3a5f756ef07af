using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The trophy road. When it opens, it counts up or down to the present trophies from those of the last visit.</summary>
sealed class EloRewardsMenuController(
    EloRewardsUIService service,
    ILobbyProgress tutorials,
    EloRewardsSystem road,
    MainMenuController lobby,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<RewardOpeningMenuController> rewards,
    Lazy<FeatureInfoMenuController> featureInfo) : GorvashMenuController<EloRewardsMenuView>(EloRewardsLayout.Build)
{
    EloRewardsMenuUIModel? _lastSeen;

    /// <summary>Opens the road and scrolls to the reward that requires this number of trophies.</summary>
    public Sequence ShowThreshold(int trophies) => ShowMenu().InsertCallback(0, () => Menu.JumpTo(trophies));

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.InfoButton, () => featureInfo.Value.ShowMenu(eFeatureInfoType.ELO_REWARDS));
        On(Menu.ClaimClicked, OnEloRewardClaimButtonClicked);
    }

    public override void OnMenuShowStarted()
    {
        var model = service.GetEloRewardsMenuUIModel();
        var seen = tutorials.IsAnyTutorialRunning ? model : _lastSeen ?? model;
        Menu.SetData(model, seen.MaxTrophies);
        Menu.SetTrophies(seen.CurrentTrophies);
        Menu.JumpToLastClaimedReward();
        _lastSeen = model;
    }

    protected override void PostShow() => Menu.SetTrophiesAnimated();

    void OnEloRewardClaimButtonClicked(string id)
    {
        if (!Menu.HasFocus || road.FindEloRewardById(id) is not { } reward || !road.CanBeClaimed(reward)) return;

        loadingPopup.Value.While(() => road.ClaimReward(reward, () =>
        {
            rewards.Value.Show(reward.Prizes());
            Menu.RefreshRewards(service.GetEloRewardsMenuUIModel());
            lobby.Refresh();
        }));
    }
}
