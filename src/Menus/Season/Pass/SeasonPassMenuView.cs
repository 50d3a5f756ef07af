namespace Gorvash.Menus;

sealed class SeasonPassMenuView : GorvashMenuView
{
    public const int RewardsPage = 0, QuestsPage = 1;

    [Assigned] internal Label SeasonName = null!;
    [Assigned] internal IconWidget Banner = null!;
    [Assigned] internal ToyPortrait Hero = null!;
    [Assigned] internal CountdownWidget EndSeason = null!;
    [Assigned] internal GorvashPointsProgressBarWidget Points = null!;
    [Assigned] internal GorvashTabButtonsGroup Selector = null!;
    [Assigned] internal SubMenusController<SeasonPassUIModel> Pages = null!;
    [Assigned] internal SeasonPassRewardsSubMenu Rewards = null!;

    public bool ShowsQuests => Pages.CurrentSubMenu?.Index == QuestsPage;

    public void Open(SeasonPassUIModel model, int page)
    {
        Pages.ResetSubMenu();
        Points.SetData(model.Points);
        SetData(model);
        Selector.SelectInstantly(page);
        Pages.SelectSubMenuInstantly(page);
    }

    /// For the tutorial: passes every reward of the season.
    public Tween ScrollFromEndToBeginning(float seconds)
    {
        if (ShowsQuests)
        {
            Selector.SelectInstantly(RewardsPage);
            Pages.SelectSubMenuInstantly(RewardsPage);
        }

        var track = Rewards.Track.Scroll;
        track.Offset = track.MaxOffset;
        return track.GlideTo(0, seconds).Eased(Ease.Linear);
    }

    public void SetData(SeasonPassUIModel model)
    {
        SeasonName.Text = model.Banner.SeasonName;
        Banner.Load(model.Banner.BackgroundIconName);
        Hero.Show(model.Banner.HeroSkinId);
        EndSeason.SetData(new("UI_SEASON_PASS_ENDS_IN", model.Banner.TimeLeft));
        Points.SetDataAnimated(model.Points);
        Pages.SetData(model);
        Pages.Refresh();
        Node.RefreshAlerts();
    }
}
