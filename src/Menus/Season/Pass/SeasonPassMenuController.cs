using Gorvash.Client;

namespace Gorvash.Menus;

sealed class SeasonPassMenuController(
    SeasonPassMenuUIService service,
    QuestsUIService quests,
    SeasonPassRemoteService remote,
    MissingResourcesService missing,
    Texts texts,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<GenericPopupMenuController> popup,
    Lazy<IShopEntrance> shop,
    Lazy<IPrizePreview> preview,
    Lazy<PremiumPassPopupMenuController> premiumPopup,
    Lazy<RewardOpeningMenuController> rewards) : GorvashMenuController<SeasonPassMenuView>(SeasonPassMenuLayout.Build)
{
    int _firstPage;
    bool _prevClosingDoneByInactiveSeasonPass;

    SeasonPassRewardsSubMenu Page => Menu.RewardsSubMenu;

    public Sequence ShowMenu(bool onQuests)
    {
        _firstPage = onQuests ? SeasonPassMenuView.QuestsPage : SeasonPassMenuView.RewardsPage;
        return ShowMenu();
    }

    public Sequence ShowLevel(int level) => ShowMenu(onQuests: false).AppendCallback(() => ScrollToRewardLevel(level, .5f));

    public void ScrollToRewardLevel(int level, float seconds) => Page.Track.ScrollToLevel(level, seconds);

    /// <summary>If a season's end has closed this screen, offers the new season's pass once, as soon as only the lobby is open.</summary>
    public void OfferNewSeason()
    {
        if (!_prevClosingDoneByInactiveSeasonPass || UISystem.ScreenOnTop != UISystem.MainMenu!.Node.Name) return;

        _prevClosingDoneByInactiveSeasonPass = false;
        premiumPopup.Value.ShowWhenPossible();
    }

    protected override void PreShow() => _prevClosingDoneByInactiveSeasonPass = false;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.Selector.onTabSelected, OnSubMenuTabButtonClicked);
        On(Page.Track.RewardPressed, OnUnlockedRewardButtonClicked);
        On(Page.Track.Final.Button, () => Press(Page.Track.Final.Model.Id, Page.Track.Final.Model.CanClaim, needsPass: false));
        On(Page.SkipButton, ShowSkipConfirmation);
        On(Page.ActivateButton, () => premiumPopup.Value.ShowMenu());
        On<OnSeasonPassRefreshed>(_ => Refresh());
        On<OnSeasonPassStarted>(_ => ScrollToRewardLevel(0, .5f));
        On<OnSeasonPassRewardClaimed>(claimed =>
        {
            Refresh();
            rewards.Value.Show(claimed.Prizes, claimed.Icon);
        });
    }

    public override void OnMenuShowStarted()
    {
        if (service.GetSeasonPassModel() is { } model) Menu.Open(model, _firstPage);
        else HideWhenPossible();

        if (Menu.ShowsQuests) MarkQuestsAsSeen();
        _firstPage = SeasonPassMenuView.RewardsPage;
    }

    void Refresh()
    {
        if (service.GetSeasonPassModel() is not { } model)
        {
            Log.Info("#SEASON PASS# Season pass inactive. Closing all menus");
            _prevClosingDoneByInactiveSeasonPass = true;
            UISystem.HideAll();
            return;
        }

        Menu.SetData(model);
        if (Menu.ShowsQuests) MarkQuestsAsSeen();
    }

    void OnSubMenuTabButtonClicked(int index)
    {
        if (service.GetSeasonPassModel() is { } model) Menu.Pages.SetData(model);
        Menu.Pages.SelectSubMenu(index);
        if (Menu.ShowsQuests) MarkQuestsAsSeen();
    }

    /// <summary>Stores that the player has seen the quests. Their cards are still marked as new until they are refreshed.</summary>
    void MarkQuestsAsSeen()
    {
        quests.SetQuestNewAsViewed();
        Menu.Node.RefreshAlerts();
    }

    bool NeedsPass(SeasonPassRewardUIModel reward) =>
        reward.State == eSeasonPassRewardWidgetState.PREMIUM_LOCKED && !service.IsPremiumPassUnlocked;

    void OnUnlockedRewardButtonClicked(SeasonPassRewardUIModel reward)
    {
        if (reward is { CanClaim: false, Prize.PrizeType: ePrizeType.SKIN }) preview.Value.ShowSkin(reward.Prize.Id);
        else if (reward is { CanClaim: false, Prize.PrizeType: ePrizeType.HERO }) preview.Value.ShowHero(reward.Prize.Id);
        else Press(reward.Id, reward.CanClaim, NeedsPass(reward));
    }

    void Press(string rewardId, bool canClaim, bool needsPass)
    {
        if (canClaim) loadingPopup.Value.While(() => remote.ClaimReward(rewardId));
        else Page.Warning.Show(texts.Get(needsPass ? "UI_SEASON_PASS_ACTIVATE_PASS" : "UI_SEASON_PASS_GET_GORVASH_POINTS"));
    }

    void ShowSkipConfirmation()
    {
        if (Page.Model.RewardsProgressBarUIModel.SkipCostResource is not { } cost) return;

        var price = cost.Resource.ToFormatAmount(cost.Amount, (sheet, key) => texts.In(sheet).Get(key));
        var message = texts.Get("UI_SEASON_PASS_SKIP_MESSAGE", price);
        popup.Value.ShowMenu(new GenericBuyPopupData(texts.Get("UI_SEASON_PASS_SKIP_TITLE"), message, cost.Resource, cost.Amount)
        {
            OnConfirmCallback = () => loadingPopup.Value.While(remote.AsyncUnlockNextReward),
            OnMissingResourcesCallback = () => missing.ShowMissing(
                [cost], "UI_MISSING_RESOURCES_NEXT_SEASON_REWARD_UNLOCK_FORMAT", popup.Value.Menu.BuyButton.Node,
                OnMissingResourcesButtonClicked),
        });
    }

    void OnMissingResourcesButtonClicked() => popup.Value.HideMenu().AppendCallback(shop.Value.ShowResources);
}
