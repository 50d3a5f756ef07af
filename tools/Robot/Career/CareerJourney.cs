using Gorvash.Client;
using Gorvash.GameData;

namespace Gorvash.Robot;

/// <summary>
/// Plays five matches a day with a new account until it has all heroes, and writes into a diary what it got on which day. The seed picks
/// the day of the season on which the account begins. To be fast, the journey plays, claims and spends without the screens. Other journeys
/// test those.
/// </summary>
sealed class CareerJourney() : SoloJourney("career")
{
    const int MatchesADay = 5, DaysOfASeason = 28;

    /// <summary>The first and the last day on which the last hero may join. That is about six weeks after the start.</summary>
    const int EarliestLastHero = 35, LatestLastHero = 49;

    public override bool IsLong => true;

    public override bool StartsAsNewcomer => true;

    protected override async Task Walk(Player player)
    {
        var keeper = new Housekeeper(player);
        var (world, diary) = (player.Machine.World, player.Machine.World.Findings.Diary);
        await player.StartAsVeteran(withPurse: false);

        var id = player.User.Id;
        var had = keeper.Possessions.ToHashSet();
        var newsOfDays = new List<int>();
        var counts = new Dictionary<string, double>();
        var played = 0;
        var firstDay = player.Random.Next(DaysOfASeason);
        var untilFirstDay = DateTimeOffset.FromUnixTimeSeconds(keeper.Season.EndDate).AddDays(firstDay + .5) - world.Clock.GetUtcNow();
        diary.Add($"Day 1 is day {firstDay + 1} of a season.");

        for (var match = 1; match <= MatchesADay; match++)
        {
            await Sit($"match {match}", after: match == 1 ? untilFirstDay : TimeSpan.Zero, keeper.Newest);
            var level = keeper.Season.Rewards.LevelAt(keeper.Season.CurrentPoints);
            player.Expect(level >= match, $"a reward of the season for each of the first {match} matches");
        }
        player.Expect(keeper.Heroes.Count() > 1, "the second hero on the first day");

        var day = 1;
        while (!player.Machine.Client.Resolve<HeroRoadsSystem>().IsHeroRoadCompleted)
        {
            player.Expect(++day <= LatestLastHero, $"all heroes by day {LatestLastHero}");
            var (favourite, newest, heroes) = (keeper.Favourite, keeper.Newest, keeper.Heroes.Count());
            await Sit($"day {day}", after: TimeSpan.FromDays(1), favourite, favourite, favourite, newest, newest);
            player.Expect(keeper.Heroes.Count() <= heroes + 1, "no two heroes on one day");
        }

        var empty = newsOfDays.Count(0.Equals);
        var full = newsOfDays.Count(things => things >= 10);
        diary.Add($"{empty} of {day} days brought nothing, and {full} ten things or more.");
        diary.Add("A match: " + string.Join(", ", counts.Select(count => $"{count.Key} {count.Value / played:0.#}")));
        player.Expect(day >= EarliestLastHero, $"the heroes to last until day {EarliestLastHero}");
        player.Expect(had.Any(thing => thing.StartsWith("the pass")), "free gems to have paid for a premium pass");

        async Task Sit(string when, TimeSpan after, params GorvashCharacterController[] heroes)
        {
            (HeroLoadout Hero, int Seed)[] plans = [.. heroes.Select(hero => (hero.Loadout, player.Random.Next()))];
            OffstageMatch[] matches = [.. plans.AsParallel().AsOrdered().Select(plan => OffstageMatch.Play(plan.Hero, plan.Seed))];

            player.Quit();
            world.Clock.Skip(after);
            foreach (var match in matches) world.Backstage.Visit(id, match.Pay);
            await player.Start();
            await player.GoToLobby();
            await keeper.ClaimAndSpend();

            var places = string.Concat(matches.Select(match => match.Outcome.Position));
            string[] news = [.. keeper.Possessions.Where(had.Add)];
            diary.Add($"{when,-7} places {places,-5} {Standing(player, keeper.Season)} | {string.Join(", ", news)}");
            if (matches.Length > 1) newsOfDays.Add(news.Length);

            played += matches.Length;
            foreach (var (count, amount) in matches.SelectMany(match => match.Outcome.StatisticsWithSurvival()))
                counts[count] = counts.GetValueOrDefault(count) + amount;
        }
    }

    static string Standing(Player player, SeasonPassEventController season)
    {
        int Left(string resource) => player.User.Resources[resource].Value;

        var trophies = player.Machine.Client.Resolve<GorvashHollowkinsUserModel>().HighestElo;
        return $"{trophies,4} trophies, season level {season.Rewards.LevelAt(season.CurrentPoints),2}; "
            + $"{Left("money"),4} coins {Left("power_tokens"),3} tokens {Left("essence"),4} essence {Left("gems"),3} gems";
    }
}
