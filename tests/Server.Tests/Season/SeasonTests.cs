using Gorvash.Economy;
using Gorvash.GameData;
using Microsoft.Extensions.Logging.Abstractions;
using static Gorvash.Economy.SeasonPassErrorCodes;

namespace Gorvash.Server.Tests;

/// <summary>On the game's own content, since that has to hold on every date.</summary>
public sealed class SeasonTests : IDisposable
{
    const int Day = Call.SecondsADay;
    const string Points = "gorvash_points";

    static readonly GameContent Content = GameContent.Load(GameDataDocument.Assemble());
    static readonly GameSeasonPassEventStaticModel First = Content.Model.seasonPass.Values.First();
    static readonly SeasonPassRewardsSubController Track = new(First, Content.Model);

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-season-");
    readonly Database _database;
    readonly Player _player;
    int _now = First.startDate;

    public SeasonTests()
    {
        _database = Database.Open(Path.Combine(_folder.FullName, "server.db"));
        _player = new PlayerStore(_database, _now, new Random(1)).Create("installation", "Moss#0001");
        Seeding.Complete(_player, Content.Model);
        Begin();
    }

    Dictionary<string, int> Purse => _player.Account.Resources;

    public void Dispose()
    {
        _database.Dispose();
        _folder.Delete(recursive: true);
    }

    [Fact]
    public void A_reward_is_had_once_when_it_is_reached_and_a_premium_one_with_the_pass()
    {
        Purse[Points] = Track.CommonRewards[3].points - 1;
        Assert.Equal(NOT_ENOUGH_POINTS, RefusalOf(() => Claim("PASS_FREE_3")));

        Purse[Points]++;
        var prize = Track.CommonRewards[3].Prizes().Single();
        var before = Purse[prize.Id];
        Claim("PASS_FREE_3");

        Assert.Equal(before + prize.Amount, Purse[prize.Id]);
        Assert.Equal(REWARD_ALREADY_CLAIMED, RefusalOf(() => Claim("PASS_FREE_3")));
        Assert.Equal(REWARD_DOES_NOT_BELONG_TO_SEASON_PASS, RefusalOf(() => Claim("PASS_PREMIUM_3")));
        Assert.Equal(REWARD_DOES_NOT_BELONG_TO_SEASON_PASS, RefusalOf(() => Claim("NO_SUCH")));

        Purse["gems"] = First.premiumCost - 1;
        Assert.Equal(GameErrorCodes.NotEnoughResources, RefusalOf(() => Run(new UnlockPremium())));

        Purse["gems"] = 2 * First.premiumCost;
        Run(new UnlockPremium());
        Claim("PASS_PREMIUM_3");

        Assert.Equal(PREMIUM_ALREADY_UNLOCKED, RefusalOf(() => Run(new UnlockPremium())));
        Assert.Equal(First.premiumCost, Purse["gems"]);
    }

    [Fact]
    public void The_final_reward_comes_once_for_each_of_its_steps()
    {
        Purse[Points] = Track.FirstFinalPoints + 2 * Track.FinalReward!.points - 1;

        Claim("PASS_FINAL");
        Claim("PASS_FINAL");

        Assert.Equal(NOT_ENOUGH_POINTS, RefusalOf(() => Claim("PASS_FINAL")));
    }

    [Fact]
    public void Skips_lead_from_reward_to_reward_and_end_at_the_first_final_one()
    {
        Purse["gems"] = Track.CommonRewards.Count * First.skipCost + 500;
        Purse[Points] = 7;

        foreach (var next in Track.CommonRewards.Skip(1).Select(reward => reward.points).Append(Track.FirstFinalPoints))
        {
            Run(new UnlockNextReward());
            Assert.Equal(next, Purse[Points]);
        }

        Assert.Equal(ALL_REWARDS_CLAIMED, RefusalOf(() => Run(new UnlockNextReward())));
        Assert.Equal(500, Purse["gems"]);
    }

    [Theory]
    [InlineData(28)]
    [InlineData(84)]
    [InlineData(3650)]
    public void A_new_season_starts_afresh_even_if_it_is_the_same_one_again(int daysLater)
    {
        Purse["gems"] = Purse[Points] = 1000;
        Run(new UnlockPremium());
        Claim("PASS_FREE_0");

        _now += 28 * Day - 1;
        Assert.Equal(REWARD_ALREADY_CLAIMED, RefusalOf(() => Claim("PASS_FREE_0")));

        _now = First.startDate + daysLater * Day;
        Claim("PASS_FREE_0");

        Assert.Equal((0, false), (Purse[Points], _player.Data.SeasonPass.IsPremiumPassUnlocked));
        Assert.All(_player.Data.Quests.Values, quest => Assert.Equal(_now, quest.StartTime));
    }

    [Fact]
    public void A_clock_that_is_put_right_across_a_seasons_start_takes_nothing_and_gives_nothing_again()
    {
        _now += 28 * Day;
        Begin();
        Purse["gems"] = Purse[Points] = 1000;
        Run(new UnlockPremium());
        Claim("PASS_FREE_0");
        _player.Account.EndMatchGorvashPoints = 40;

        foreach (var step in new[] { -5, 5 })
        {
            _now += step;
            Assert.Equal(REWARD_ALREADY_CLAIMED, RefusalOf(() => Claim("PASS_FREE_0")));
            Assert.Equal((1000, 40), (Purse[Points], _player.Account.EndMatchGorvashPoints));
            Assert.True(_player.Data.SeasonPass.IsPremiumPassUnlocked);
        }

        // If the clock was weeks ahead, the player must go back, or there would be no points or quests until that date.
        _now -= 20 * Day;
        Begin();
        Assert.Equal((First.id, 0), (_player.Data.SeasonPass.Id, _player.Account.EndMatchGorvashPoints));
    }

    [Theory]
    [InlineData(1100)]
    [InlineData(-20_000)]
    public void A_season_that_a_wrong_clock_has_left_goes_on_when_that_is_right_again(int days)
    {
        Purse["gems"] = Purse[Points] = 1000;
        Run(new UnlockPremium());
        Claim("PASS_FREE_0");
        var (quests, season) = (Json.Write(Dealt("QUESTS_SEASON")), _player.Data.SeasonPass.Id);

        // The clock stays wrong until another season has begun.
        foreach (var step in (int[])[days, 28])
        {
            _now += step * Day;
            Begin();
            Assert.Equal((0, false), (Purse[Points], _player.Data.SeasonPass.IsPremiumPassUnlocked));
        }

        _now -= (days + 28) * Day;
        Assert.Equal(REWARD_ALREADY_CLAIMED, RefusalOf(() => Claim("PASS_FREE_0")));
        Assert.Equal((season, 1000, true), (_player.Data.SeasonPass.Id, Purse[Points], _player.Data.SeasonPass.IsPremiumPassUnlocked));
        Assert.Equal(quests, Json.Write(Dealt("QUESTS_SEASON")));
    }

    [Fact]
    public void A_clock_that_was_days_ahead_does_not_hold_up_the_daily_quests()
    {
        _now += 10 * Day;
        var ahead = Dealt("QUESTS_DAILY");
        _now -= 8 * Day;
        Assert.Empty(Dealt("QUESTS_DAILY").Select(quest => quest.Id).Intersect(ahead.Select(quest => quest.Id)));
    }

    [Fact]
    public void Daily_quests_are_replaced_at_midnight_and_the_seasons_grow_by_the_week()
    {
        var daily = Dealt("QUESTS_DAILY");
        var weekly = Dealt("QUESTS_SEASON");

        _now += Day - 1;
        Assert.Equal(daily, Dealt("QUESTS_DAILY"));

        _now++;
        Assert.Equal(First.dailyQuestsAmount, Dealt("QUESTS_DAILY").Except(daily).Count());
        Assert.DoesNotContain(daily[0].Id!, _player.Data.Quests.Keys);
        Assert.Equal(weekly, Dealt("QUESTS_SEASON"));

        _now += 20 * Day;
        Assert.Equal(4 * First.questsAmount, Dealt("QUESTS_SEASON").DistinctBy(quest => quest.TemplateId).Count());
        Assert.Equal(4 * First.premiumQuestsAmount, Dealt("QUESTS_PREMIUM").Length);

        var heroes = _player.Data.Quests.Values.Select(quest => Content.Model.quests[quest.TemplateId!].CheckIsHeroQuest(Content.Model));
        Assert.All(heroes.OfType<string>(), hero => Assert.True(_player.Data.Heroes[hero].Unlocked));
    }

    [Fact]
    public void A_quest_that_the_game_no_longer_has_gives_its_place_to_another()
    {
        var weekly = Dealt("QUESTS_SEASON");
        weekly[0].TemplateId = "GONE";

        var after = Dealt("QUESTS_SEASON");

        Assert.Equal(weekly.Length, after.Length);
        Assert.Equal(weekly.Skip(1), after.Intersect(weekly));
    }

    [Fact]
    public void A_match_pays_finished_quests_once_and_premium_ones_wait_for_the_pass()
    {
        var premium = Dealt("QUESTS_PREMIUM");
        var free = _player.Data.Quests.Values.Except(premium).ToArray();
        Assert.Equal(ErrorCodes.QuestsNotComplete, RefusalOf(() => ClaimQuest("QUESTS_PREMIUM", premium[0])));

        foreach (var statistic in _player.Data.Statistics.Values) statistic.IntValue = 10_000_000;
        var result = FinishMatch();

        Assert.Equal(free.Select(quest => quest.Id).Order(), result.completedTasks[..free.Length].Order());
        Assert.Equal(premium.Select(quest => quest.Id).Order(), result.completedTasks[free.Length..].Order());
        Assert.Equal(result.gorvashPointsReward + Worth(free), Purse[Points]);
        Assert.Empty(FinishMatch().completedTasks);
        Assert.Equal(ErrorCodes.QuestsAlreadyClaimed, RefusalOf(() => ClaimQuest("QUESTS_DAILY", Dealt("QUESTS_DAILY")[0])));
        Assert.Equal(ErrorCodes.QuestsUnableToClaimUnknown, RefusalOf(() => ClaimQuest("QUESTS_PREMIUM", premium[0])));
        Assert.Equal(ErrorCodes.QuestsNotFound, RefusalOf(() => ClaimQuest("QUESTS_DAILY", premium[0])));

        Purse["gems"] = First.premiumCost;
        Purse[Points] = 0;
        Run(new UnlockPremium());
        Assert.Equal(Worth(premium), Purse[Points]);

        // What was done before a quest was dealt does not count for it.
        _now += Day;
        Assert.Empty(FinishMatch().completedTasks);
    }

    static int RefusalOf(Action command) => Assert.Throws<Refusal>(command).Code;

    /// <summary>In season points. Some quests pay coins.</summary>
    static int Worth(GorvashQuestDynamicModel[] quests) => quests
        .Select(quest => Content.Model.quests[quest.TemplateId!])
        .Where(quest => quest.reward_resource![0] == Points)
        .Sum(quest => quest.reward_amount![0]);

    Call Begin(object? parameters = null)
    {
        var sent = Parameters.Parse(Json.Write(parameters ?? new { }));
        var call = new Call(sent, null, _now, Content, _database, relay: null!, new Random(1));
        Upkeep.BringUpToDate(call, _player);
        return call;
    }

    void Run(PlayerCommand command, object? parameters = null) => command.Run(Begin(parameters), _player);

    void Claim(string id) => Run(new ClaimSeasonReward(), new { id });

    void ClaimQuest(string group, QuestDynamicModel quest) => Run(new ClaimQuest(), new { quest_group = group, quest_id = quest.Id });

    GorvashQuestDynamicModel[] Dealt(string group)
    {
        Begin();
        return [.. _player.Data.QuestGroups[group].Quests!.Select(id => _player.Data.Quests[id])];
    }

    MultiplayerMatchResultModel FinishMatch()
    {
        var entry = new MatchEntry { Hero = "HERO_ZODO", IsFriendly = true, Match = { configId = "default" } };
        Dictionary<string, int> none = [];
        return MatchPayout.PayAll(Begin(), _player, new(entry, 3, 4) { Statistics = none, StatisticsMax = none, StatisticsRaw = none });
    }
}
