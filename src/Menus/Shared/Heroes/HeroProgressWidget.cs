namespace Gorvash.Menus;

/// <summary>A hero's progress. `RankLevel` counts leagues from 1. `RankProgress` is the progress within the league, from 0 to 1.</summary>
sealed record HeroProgressUIModel(
    string Id,
    int RankLevel,
    LeagueVisualSettings Rank,
    string RankName,
    int HeroLevel,
    int TrophiesAmount,
    float RankProgress,
    bool IsMaxRank)
{
    public static readonly HeroProgressUIModel TestHeroProgressUIModel =
        new("HERO_DIZ", 2, GorvashLeaguesUISettings.GetLeagueVisualSettings("moss"), "Moss League",
            HeroLevel: 7, TrophiesAmount: 512, .42f, IsMaxRank: false)
        {
            RankShortName = "Moss",
        };

    /// <summary>The league's name without the word "League".</summary>
    public string RankShortName { get; init; } = "";
}

/// <summary>A hero's league and trophies, and in larger layouts also the level and the progress to the next league.</summary>
sealed class HeroProgressWidget : PooledWidget<HeroProgressUIModel>
{
    const float LEVEL_RELATIVE_SIZE = 1.49f;

    [Inject] readonly Texts _texts = null!;

    /// <summary>True for small badges, which have no room for the league's full name.</summary>
    public bool UsesShortName { get; init; }

    [Assigned] public IconWidget RankIcon = null!;
    [Assigned] public Label RankName = null!, Trophies = null!;
    [Assigned(Optional = true)] public Label? Level;
    [Assigned(Optional = true)] public BarFilling? Bar;

    /// <summary>
    /// Builds the widget on a glass panel. If `full` is true, it is 136 high, needs a width of 496, and has the level and the progress bar.
    /// The number of trophies is then inside the bar, and the icon beside it, since both are gold.
    /// Otherwise it is 160 high, and has only the league and the trophies, in larger type.
    /// </summary>
    public static Node Layout(Place place, bool full = true)
    {
        var widget = new HeroProgressWidget();
        var node = Panels.Plate("HeroProgress", Theme.Glass, place).With(widget);
        if (!full)
            return node.Holding(
                Pictures.Named(null, Place.Left(132, 132).Inset(20, 0)).As(out widget.RankIcon),
                Labels.Blank("League", Theme.Number, Place.At(164, 28, 304, 48), Align.Left).As(out widget.RankName),
                Pictures.Named("currency_trophy", Place.At(160, 80, 56, 56)),
                Labels.Blank("Trophies", Theme.Head, Place.At(222, 80, 240, 56), Align.Left).As(out widget.Trophies));

        node.Holding(
            Pictures.Named(null, Place.Left(112, 112).Inset(16, 0)).As(out widget.RankIcon),
            Labels.Blank("League", Theme.Number, Place.At(140, 18, 220, 48), Align.Left).As(out widget.RankName));
        var way = Place.Bottom(Theme.WideBar.Height).Moved(82, 22) with { SizeDelta = new(-208, Theme.WideBar.Height) };
        return node.Holding(
            Labels.Blank("Level", Theme.Small, Place.TopRight(140, 48).Inset(24, 16), Align.Right).Rich().As(out widget.Level),
            Pictures.Named("currency_trophy", Place.BottomLeft(44, 44).Inset(136, 20)),
            Bars.Trough("Way", Theme.WideBar, way).Holding(
                Bars.Filling("Filling", Theme.WideBar, Theme.Coins).As(out widget.Bar),
                Labels.Blank("Trophies", Theme.Label, Place.Fill).As(out widget.Trophies)));
    }

    public override void RefreshData()
    {
        RankIcon.Load(Model.Rank.Icon);
        RankName.Text = UsesShortName ? Model.RankShortName : Model.RankName;
        RankName.Colour = Model.Rank.NameColour;
        Trophies.Text = Model.TrophiesAmount.ToDotSeparated();
        Level?.Text = GorvashNumberUtils.ToReadableLevelShort(Model.HeroLevel, LEVEL_RELATIVE_SIZE, _texts);

        // There is no way on from the highest league.
        Bar?.Value = Model.IsMaxRank ? 1 : Model.RankProgress;
    }
}
