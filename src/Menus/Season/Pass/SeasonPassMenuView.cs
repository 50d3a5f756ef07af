namespace Gorvash.Menus;

/// <summary>`HeroSkinId` is the skin of the player's selected hero, who stands on the banner.</summary>
sealed record SeasonBannerUIModel(string SeasonName, string BackgroundIconName, string HeroSkinId, Func<int> TimeLeft);

/// <summary>
/// `CurrentAmount` is the number of points since the last reward, and `MaxAmount` the number from that reward to the next.
/// `NextLevel` is null if the next reward is the final one.
/// </summary>
sealed record GorvashPointsProgressBarUIModel(int CurrentAmount, int MaxAmount, int? NextLevel) : IProgressBarUIModel;

/// <summary>`QuestGroups` holds the daily, the season's and the special quests, in this order.</summary>
sealed record SeasonPassUIModel(
    SeasonBannerUIModel SeasonBannerUIModel,
    GorvashPointsProgressBarUIModel GorvashPointsProgressUIModel,
    RewardsProgressBarUIModel RewardsProgressBarUIModel,
    IReadOnlyList<SeasonQuestGroupUIModel> QuestGroups,
    bool IsPremiumPassUnlocked);

sealed class SeasonPassMenuView : GorvashMenuView
{
    public const int RewardsPage = 0, QuestsPage = 1;

    [Assigned] internal Label SeasonName = null!;
    [Assigned] internal IconWidget Banner = null!;
    [Assigned] internal CharacterDisplayerView Hero = null!;
    [Assigned] internal EndSeasonWidget EndSeason = null!;
    [Assigned] internal GorvashPointsProgressBarWidget Points = null!;
    [Assigned] internal GorvashTabButtonsGroup Selector = null!;
    [Assigned] internal SubMenusController<SeasonPassUIModel> Pages = null!;
    [Assigned] internal SeasonPassRewardsSubMenu RewardsSubMenu = null!;

    public bool ShowsQuests => Pages.CurrentSubMenu?.Index == QuestsPage;

    public void Open(SeasonPassUIModel model, int page)
    {
        Pages.ResetSubMenu();
        Points.SetData(model.GorvashPointsProgressUIModel);
        SetData(model);
        Selector.SelectInstantly(page);
        Pages.SelectSubMenuInstantly(page);
    }

    /// <summary>Scrolls from the last reward to the first, so that a tutorial can show them all.</summary>
    public Tween ScrollFromEndToBegining(float seconds)
    {
        if (ShowsQuests)
        {
            Selector.SelectInstantly(RewardsPage);
            Pages.SelectSubMenuInstantly(RewardsPage);
        }

        var track = RewardsSubMenu.Track.Scroll;
        track.Offset = track.MaxOffset;
        return track.GlideTo(0, seconds).Eased(Ease.Linear);
    }

    public void SetData(SeasonPassUIModel model)
    {
        SeasonName.Text = model.SeasonBannerUIModel.SeasonName;
        Banner.Load(model.SeasonBannerUIModel.BackgroundIconName);
        Hero.Show(model.SeasonBannerUIModel.HeroSkinId);
        EndSeason.SetData(new("UI_SEASON_PASS_ENDS_IN", model.SeasonBannerUIModel.TimeLeft));
        Points.SetDataAnimated(model.GorvashPointsProgressUIModel);
        Pages.SetData(model);
        Pages.Refresh();
        Node.RefreshAlerts();
    }

    protected override void PreHide() => Points.StopFilling();
}
