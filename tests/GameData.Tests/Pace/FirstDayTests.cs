/*
 * Checks the pace of the real game data: what a player has received after some matches, and
 * whether that pays for what should come next. `PrizesAfter` turns a number of last places into
 * points and trophies, `Prizes` turns those into everything received since the start, and `Covers`
 * compares the sums with prices. Prizes are totals and are never reduced by spending, so a test
 * that expects several purchases must pass all their prices together. All tests read one model,
 * assembled once, and most run for each season.
 */
using Gorvash.Economy;

namespace Gorvash.GameData.Tests;

/// <summary>
/// What a new player gets in the first matches, as the tutorials expect it. Even a player must get that who comes last in every match,
/// finishes no quest, and gets nothing useful from the gift or the codex.
/// </summary>
public sealed class FirstDayTests
{
    static readonly GorvashGameStaticModel Game = GorvashGameStaticModel.From(GameDataDocument.Assemble());

    public static TheoryData<string> Seasons => [.. Game.seasonPass.Keys];

    /// <summary>
    /// The first entry of the table stands for the hero a player starts with, so the order of the
    /// data matters here.
    /// </summary>
    static GameGorvashCharacterStaticModel FirstHero => Game.gorvashCharacters.Values.First();

    static GameGorvashCharacterStaticModel SecondHero => Game.gorvashCharacters[Game.heroRoads["road_0"].characters[0]];

    /// <summary>
    /// The price of going from level 1 to level 2, which may have parts in several resources.
    /// </summary>
    static ResourceAmount[] SecondLevel => [.. Game.tokenEntities[FirstHero.tokenEntityId!].PriceToLeave(1)];

    [Theory]
    [MemberData(nameof(Seasons))]
    public void Each_of_the_first_five_matches_brings_a_reward(string season)
    {
        // Both lists are totals, so a longer one means a new prize. Match 1 is compared with the
        // resources a player starts with.
        foreach (var matches in Enumerable.Range(1, 5))
            Assert.True(PrizesAfter(matches, season).Count > PrizesAfter(matches - 1, season).Count, $"Match {matches} brings nothing.");
    }

    [Theory]
    [MemberData(nameof(Seasons))]
    public void They_pay_for_a_skill_then_a_level_then_the_second_hero(string season)
    {
        var nodes = Game.skillTrees[FirstHero.skillTreeId!].skillNodes!.Select(id => Game.skillNodes[id]);
        // Takes the dearest of the skills without a parent, so that the player can afford
        // whichever of them comes first.
        var skill = new ResourceAmount("money", nodes.Where(node => !node.HasParentNode).Max(node => node.Price));
        var hero = new ResourceAmount(SecondHero.resource!, SecondHero.resourceAmount);

        Assert.True(Covers(PrizesAfter(1, season), skill), "No skill after the first match.");
        // The skill's price is included again because the player is taken to have spent it by now.
        Assert.True(Covers(PrizesAfter(3, season), [skill, .. SecondLevel]), "No level after the third match.");
        Assert.True(Covers(PrizesAfter(5, season), hero), "No second hero after the fifth match.");
    }

    /// <summary>Otherwise, new players might make no progress on the trophy road.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void In_the_first_league_the_last_place_brings_trophies_and_walking_out_takes_some(int players)
    {
        foreach (var place in Enumerable.Range(0, players))
        {
            Assert.True(MatchTrophies.ByPlace(Game, elo: 0, place, players) > 0, $"Place {place + 1} of {players} brings nothing.");
            // The price is a positive number of trophies to lose. Places count from zero, and only
            // the messages add one.
            var price = MatchTrophies.PriceOfLeaving(Game, elo: 0, place, players);
            Assert.True(price > 0, $"Leaving at place {place + 1} of {players} is free.");
        }
    }

    /// <summary>Otherwise, three tutorials would follow one another after the first match.</summary>
    [Theory]
    [MemberData(nameof(Seasons))]
    public void A_first_win_brings_neither_the_level_nor_the_hero(string season)
    {
        // Index 0 is the first place, in the points as well as in the trophies of a match of four.
        var prizes = Prizes(season, Game.matchConfig["default"].gorvashPoints![0], Game.eloRanges.Values.First().elo_4_players![0]);

        Assert.False(Covers(prizes, SecondLevel));
        Assert.False(Covers(prizes, new ResourceAmount(SecondHero.resource!, SecondHero.resourceAmount)));
    }

    [Theory]
    [MemberData(nameof(Seasons))]
    public void The_free_lane_pays_for_a_premium_pass(string season)
    {
        // Takes the whole lane, whatever points its rewards ask for.
        var freeLane = TrackOf(season).CommonRewards.SelectMany(reward => reward.Prizes()).ToList();

        Assert.True(Covers(freeLane, new ResourceAmount("gems", Game.seasonPass[season].premiumCost)));
    }

    /// <summary>
    /// The player comes second in every match, and finishes the day's quests. There must always be something to buy, since coins would be
    /// no reward otherwise.
    /// </summary>
    [Theory]
    [MemberData(nameof(Seasons))]
    public void A_long_first_evening_brings_tokens_before_its_coins_run_out_of_uses(string season)
    {
        // Places count from zero, so 1 is the second. The loop starts at the match by which the
        // quests count as finished, since their coins are added in full.
        const int Place = 1, MatchesForTheQuests = 6, LongEvening = 20;
        var config = Game.matchConfig["default"];
        var track = Game.seasonPass[season];
        // One easy quest and the daily number of others, each taken as the best payer of its
        // group, give the most coins that quests can bring.
        var quests = MostCoins(track.easyDailyQuestsGroupId!) + track.dailyQuestsAmount * MostCoins(track.dailyQuestsGroupId!);

        foreach (var matches in Enumerable.Range(MatchesForTheQuests, LongEvening - MatchesForTheQuests + 1))
        {
            var trophies = matches * Game.eloRanges.Values.First().elo_4_players![Place];
            var prizes = Prizes(season, matches * config.gorvashPoints![Place], trophies);
            var coins = Sum(prizes, "money") + quests;
            var uses = CoinsToSpendWith(Sum(prizes, "power_tokens"));
            Assert.True(coins <= uses, $"After match {matches}, {coins} coins have come, and there is nothing for more than {uses}.");
        }
    }

    /// <summary>
    /// Returns how many coins a player can spend with that many tokens: on levels of the first two heroes in turn, and on all skills that
    /// these open.
    /// </summary>
    static int CoinsToSpendWith(int tokens)
    {
        // Buys levels in turn until the tokens run out. If each level cost 20 tokens, 50 would
        // raise both heroes to level 2, and the next purchase would end the loop. The coins for a
        // level are added only after its tokens are paid. Each price must name both tokens and
        // money, or the lookup throws.
        GameGorvashCharacterStaticModel[] heroes = [FirstHero, SecondHero];
        var coins = heroes.Sum(hero => SkillsOf(hero, level: 1));
        for (var level = 1; ; level++)
        {
            foreach (var hero in heroes)
            {
                var price = Game.tokenEntities[hero.tokenEntityId!].PriceToLeave(level)
                    .ToDictionary(part => part.Resource, part => part.Amount);
                tokens -= price["power_tokens"];
                if (tokens < 0) return coins;
                coins += price["money"] + SkillsOf(hero, level + 1);
            }
        }
    }

    /// <summary>
    /// Counts only the skills that open at exactly this level, so adding up rising levels counts no
    /// skill twice.
    /// </summary>
    static int SkillsOf(GameGorvashCharacterStaticModel hero, int level) => Game.skillTrees[hero.skillTreeId!].skillNodes!
        .Select(id => Game.skillNodes[id]).Where(node => node.characterLevel == level).Sum(node => node.Price);

    /// <summary>
    /// Looks at the first reward only. A quest that pays in something else counts as zero, and an
    /// empty group throws.
    /// </summary>
    static int MostCoins(string group) => Game.questGroups[group].quests!.Select(id => Game.quests[id])
        .Max(quest => quest.reward_resource![0] == "money" ? quest.reward_amount![0] : 0);

    static List<Prize> PrizesAfter(int matches, string season)
    {
        var config = Game.matchConfig["default"];
        // The last entry belongs to the last place. The daily limit caps points but not trophies:
        // at 10 points a match and a limit of 35, five matches give 35.
        var points = Math.Min(matches * config.gorvashPoints![^1], config.gorvashPointsDailyLimit);
        return Prizes(season, points, matches * Game.eloRanges.Values.First().elo_4_players![^1]);
    }

    /// <summary>
    /// Joins the starting resources, the trophy rewards and the free lane. A reward counts once its
    /// threshold is reached exactly.
    /// </summary>
    static List<Prize> Prizes(string season, int points, int trophies) =>
    [
        .. Game.resources.Keys.Select(id => Prize.Resource(id, Game.resources[id].Initial)),
        .. Game.eloRewards.Values.Where(reward => reward.threshold <= trophies).SelectMany(reward => reward.Prizes()),
        .. TrackOf(season).CommonRewards.Where(reward => reward.points <= points).SelectMany(reward => reward.Prizes()),
    ];

    static SeasonPassRewardsSubController TrackOf(string season) => new(Game.seasonPass[season], Game);

    /// <summary>
    /// Prices in one resource are added up first, so 30 and 20 coins need 50. Checked one by one,
    /// 30 would seem enough.
    /// </summary>
    static bool Covers(List<Prize> prizes, params ResourceAmount[] prices) =>
        prices.GroupBy(price => price.Resource).All(same => Sum(prizes, same.Key) >= same.Sum(price => price.Amount));

    static int Sum(List<Prize> prizes, string resource) => prizes.Where(prize => prize.Id == resource).Sum(prize => prize.Amount);
}
