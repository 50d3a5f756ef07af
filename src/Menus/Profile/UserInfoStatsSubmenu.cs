namespace Gorvash.Menus;

/// <summary>The profile's page with the most played hero, the league and the statistics.</summary>
sealed class UserInfoStatsSubmenu : SubMenu<UserInfoUIModel>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Node MostPlayed = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal Label HeroName = null!, HeroGames = null!;
    [Assigned] internal RankLargeWidget League = null!;
    [Assigned] internal BatchedWidgetsPool<UserStatWidget, UserStatUIModel> Stats = null!;

    public static Node Layout()
    {
        var page = new UserInfoStatsSubmenu();
        var line = Place.Item(Place.Hug, 64);
        return Panels.Stage("Statistics").With(page, new CanvasGroup()).Holding(
            new Node("MostPlayed").As(out page.MostPlayed).Holding(
                Backdrops.Rays(Place.At(480, 560, 1100, 1100).Pivoted(.5f, .5f), Theme.Cream.WithAlpha(.5f)),
                Displayers.OnPodium(Place.At(210, 720, 540, 210), toySize: 680, spins: true).As(out page.Hero),
                Panels.Glass("Caption", Place.At(480, 952, Place.Hug, 88).Pivoted(.5f, 1), gap: 24, padding: 32).Holding(
                    Labels.Plain("UI_PROFILE_MOST_PLAYED", Theme.Label, line, colour: Theme.Coins),
                    Labels.Blank("Hero", Theme.Head, line).As(out page.HeroName),
                    Labels.Blank("Games", Theme.Label, line, colour: Theme.Secondary).As(out page.HeroGames))),
            Panels.Plate("Figures", Theme.Panel, Place.At(976, Frames.HeadHeight, 896, 864)).Holding(
                RankLargeWidget.Layout(Place.At(32, 32, 832, 160), Theme.Big).As(out page.League),
                Panels.Column("Rows", Place.At(32, 216, 832, 608)).With(page.Stats = new(UserStatWidget.Layout))));
    }

    public override void Refresh()
    {
        League.SetData(Model.League);
        Stats.Show(Model.StatsSubmenuModel);
        MostPlayed.Active = Model.MostPlayedHeroModel is not null;
        if (Model.MostPlayedHeroModel is not { } hero) return;

        Hero.ShowRender(hero.SkinId);
        HeroName.Text = hero.Name;
        HeroGames.Text = _texts.Get("UI_PROFILE_MATCHES", hero.PlaysAmount.ToDotSeparated());
    }
}

sealed class UserStatWidget : PooledWidget<UserStatUIModel>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Name = null!, Value = null!;

    public static Node Layout()
    {
        var row = new UserStatWidget();
        return Panels.Plate("Stat", Theme.Well, Place.Item(832, 140))
            .With(row, new HorizontalLayout(24) { Padding = new Edges(32, 0, 40, 0) })
            .Holding(
                Pictures.Icon(null, 80).As(out row.Icon),
                Labels.Blank("Name", Theme.Number, Place.Item(0, 56).Flexible(), Align.Left, Theme.Prose).As(out row.Name),
                Labels.Blank("Value", Theme.Big, Place.Item(Place.Hug, 80)).As(out row.Value));
    }

    public override void RefreshData()
    {
        Icon.Load(Model.Icon);
        Name.Text = _texts.Get(Model.NameKey);
        Value.Text = MoneyUtils.ToReadableMoney(Model.Value);
    }
}
