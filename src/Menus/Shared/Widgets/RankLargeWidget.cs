namespace Gorvash.Menus;

/// <summary>A number of trophies, and the league that it belongs to.</summary>
sealed record LeagueBadgeUIModel(LeagueVisualSettings Look, string Name, int Trophies)
{
    public static LeagueBadgeUIModel Sample(string league, int trophies) =>
        new(GorvashLeaguesUISettings.GetLeagueVisualSettings(league.ToLowerInvariant()), $"{league} League", trophies);
}

sealed class LeaguesUIService(GorvashGameStaticModel game, Texts texts)
{
    readonly EloRangesService _leagues = new(game);

    public LeagueBadgeUIModel GetLeagueName(int trophies) => BadgeOf(trophies, league => league.LocalizationKeyName);

    public LeagueBadgeUIModel GetLeagueShortName(int trophies) => BadgeOf(trophies, league => league.LocalizationKeyShortName);

    LeagueBadgeUIModel BadgeOf(int trophies, Func<EloRangeStaticModel, string> key)
    {
        var league = _leagues.GetEloRangeStaticModel(trophies);
        var name = league is null ? "" : texts.Get(key(league));
        return new(GorvashLeaguesUISettings.GetLeagueVisualSettings(league?.VisualId), name, trophies);
    }
}

/// <summary>A league's badge, its name and a number of trophies, in one line.</summary>
sealed class RankLargeWidget : PooledWidget<LeagueBadgeUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Name = null!, Trophies = null!;

    public static Node Layout(Place place, TextStyle style)
    {
        var badge = new RankLargeWidget();
        var line = Place.Item(Place.Hug, style.Size * 1.3f);
        return Panels.Row("League", place, gap: 8).With(badge).Holding(
            Pictures.Icon(null, style.Size * 2).As(out badge.Icon),
            Labels.Blank("Name", style, line).As(out badge.Name),
            new Node("Gap", Place.Item(8, 8)),
            Pictures.Icon("currency_trophy", style.Size),
            Labels.Blank("Trophies", style, line).As(out badge.Trophies));
    }

    public override void RefreshData()
    {
        Icon.Load(Model.Look.Icon);
        Name.Text = Model.Name;
        Name.Colour = Model.Look.NameColour;
        Trophies.Text = Model.Trophies.ToDotSeparated();
    }
}
