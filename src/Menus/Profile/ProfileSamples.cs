/*
 * Makes up profiles for the samples below. `Of` derives trophies, statistics and hero cards from a
 * few numbers, so that they agree with each other, and each sample picks numbers for one case: a
 * seasoned player, a new one, one without heroes, and the page of heroes.
 */
namespace Gorvash.Menus;

static class TestUserInfoUIModel
{
    public static UserInfoUIModel Of(string name, string league, int heroesOwned, int matchesEach)
    {
        // Each match counts for 7 trophies. Marlow's 240 matches give 1,680 for each hero, and
        // 15,120 for all nine.
        var trophies = 7 * matchesEach;
        // Copies the test model and replaces only the rank and the trophies. The league's look is
        // found by its name in lower case, so "Sun" becomes "sun".
        var progress = HeroProgressUIModel.TestHeroProgressUIModel with
        {
            Rank = GorvashLeaguesUISettings.GetLeagueVisualSettings(league.ToLowerInvariant()),
            RankName = $"{league} League",
            RankShortName = league,
            TrophiesAmount = trophies,
        };
        var unplayed = new HeroProgressUIModel(
            "", 1, GorvashLeaguesUISettings.GetLeagueVisualSettings("copper"), "Copper League", 0, 0, 0, IsMaxRank: false)
        {
            RankShortName = "Copper",
        };
        // The first `heroesOwned` heroes are unlocked and share one progress, and the rest are
        // locked. With 5, places 0 to 4 are unlocked and the other four aren't.
        var heroes = TestUserInfoCharacterUIModel.All.Select((hero, place) => place < heroesOwned
            ? new UserInfoCharacterUIModel(hero.Name, hero.Id, IsUnlocked: true, matchesEach, progress)
            : new UserInfoCharacterUIModel(hero.Name, hero.Id, IsUnlocked: false, 0, unplayed));

        var played = heroesOwned * matchesEach;
        // The division drops the remainder: 5 heroes with 62 matches each make 310 played and 103
        // won.
        var stats = UserInfoUIModel.GetUsersStatModel(played, won: played / 3, bestScore: 12 * matchesEach, defeated: 87 * played);
        // A player without heroes gets an empty list, not nine locked cards.
        return new(name, LeagueBadgeUIModel.Sample(league, heroesOwned * trophies), stats, heroesOwned == 0 ? [] : [.. heroes]);
    }
}

sealed class ProfileSample() : MenuSample<UserStatsMenuView>("profile", ProfileLayout.Own)
{
    protected override void Fill(UserStatsMenuView view) => view.SetData(TestUserInfoUIModel.Of("Marlow", "Sun", 9, matchesEach: 240));
}

sealed class NewProfileSample() : MenuSample<UserStatsMenuView>("profile-new", ProfileLayout.Own)
{
    protected override void Fill(UserStatsMenuView view) => view.SetData(TestUserInfoUIModel.Of("Lantern", "Copper", 1, matchesEach: 0));
}

/// <summary>
/// The row of wide letters shows how much room a long name takes.
/// </summary>
sealed class EmptyProfileSample() : MenuSample<UserInfoMenuView>("profile-empty", ProfileLayout.Anybody)
{
    protected override void Fill(UserInfoMenuView view) =>
        view.SetData(TestUserInfoUIModel.Of("WWWWWWWWWWWWWWW", "Copper", 0, matchesEach: 0));
}

sealed class ProfileHeroesSample() : MenuSample<UserInfoMenuView>("profile-heroes", ProfileLayout.Anybody)
{
    protected override void Fill(UserInfoMenuView view)
    {
        view.SetData(TestUserInfoUIModel.Of("Tinka", "Moss", 5, matchesEach: 62));
        // Has to follow `SetData`, which goes back to the statistics.
        view.SelectPage(1);
    }
}

static class TestUserInfoCharacterUIModel
{
    /// <summary>
    /// The id comes from the name, so "Diz" gives "HERO_DIZ".
    /// </summary>
    public static IEnumerable<(string Id, string Name)> All =>
        from name in "Diz Zodo Zuvod Vozi Dovedu Ridadez Duzi Vezevir Zovodo".Split(' ')
        select ($"HERO_{name.ToUpperInvariant()}", name);
}
