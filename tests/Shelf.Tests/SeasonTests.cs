/*
 * Checks when a season starts and ends and which reward a player gets. The test class itself is
 * the clock and the ranking controller, so the system reads the time from _now and the players
 * from _ranking, and a test can change either at any moment. Rewards live in a warehouse of their
 * own and are tied to a season when its references are resolved.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Shell;

namespace Gorvash.Shelf.Tests;

public sealed class SeasonTests : TimeProvider, ITimeProvider, IRankingController
{
    readonly DataWarehouse<SeasonReward> _rewards = new();
    readonly SeasonsWarehouse _seasons;
    readonly SeasonSystem _system;
    readonly GorvashRankingModel _ranking = new();
    /// <summary>
    /// A Wednesday, so the week under test has begun two days earlier, on Monday.
    /// </summary>
    DateTimeOffset _now = At("05-15 13:00");

    public SeasonTests()
    {
        _seasons = new SeasonsWarehouse(_rewards);
        _system = new SeasonSystem(_seasons, this, this, this);
    }

    int ITimeProvider.Time => (int)_now.ToUnixTimeSeconds();

    public override DateTimeOffset GetUtcNow() => _now;

    IRankingModel? IRankingController.GetRanking(string id) => id == "world" ? _ranking : null;

    bool IRankingController.IsRankingExpired(string id) => false;

    /// <summary>
    /// The season system must not ask for a refresh while it answers these queries; if it did, the
    /// test would fail.
    /// </summary>
    void IRankingController.RefreshRanking(string id, Action? onSuccess, Action? onError) => throw new NotSupportedException();

    static DateTimeOffset At(string moment) => DateTimeOffset.Parse($"2024-{moment}Z");

    /// <summary>
    /// An unknown period counts as daily, and the case of the name is ignored. A month ends as its
    /// last day begins, not at the first of the next: in May that is midnight at the start of the
    /// 31st.
    /// </summary>
    [Theory]
    [InlineData("nonsense", "05-15", "05-16")]
    [InlineData("weekly", "05-13", "05-20")]
    [InlineData("MONTHLY", "05-01", "05-31")]
    public void A_season_lasts_its_period(string period, string start, string end)
    {
        _seasons.Register("s", new Season(new() { Id = "s", Period = period }));

        Assert.Equal((_now - At($"{start} 00:00")).TotalSeconds, _system.CalculateSecondsElapsed("s", includePreSeason: true));
        Assert.Equal((At($"{end} 00:00") - _now).TotalSeconds, _system.CalculateSecondsRemaining("s"));
    }

    /// <summary>
    /// The preseason is the first 3600 seconds of the period. At 00:30 half of it is left, 1800; at
    /// 01:00 exactly it is over. On the 31st the month has finished, yet HasStarted stays true.
    /// </summary>
    [Theory]
    [InlineData("05-15 00:30", true, 1800, false)]
    [InlineData("05-01 01:00", false, 0, false)]
    [InlineData("05-31 00:00", false, 0, true)]
    public void The_preseason_comes_first_and_a_months_last_day_is_too_late(string now, bool isPreSeason, int preSeasonLeft, bool finished)
    {
        _now = At(now);
        _seasons.Register("s", new Season(new() { Id = "s", Period = isPreSeason ? "DAILY" : "MONTHLY", PreSeasonDuration = 3600 }));

        Assert.Equal((isPreSeason, !isPreSeason), (_system.IsPreSeason("s"), _system.HasStarted("s")));
        Assert.Equal((preSeasonLeft, finished), (_system.CalculatePreSeasonSecondsRemaining("s"), _system.HasFinished("s")));
        // An unknown season answers false to all three questions.
        Assert.False(_system.IsPreSeason("other") || _system.HasStarted("other") || _system.HasFinished("other"));
    }

    /// <summary>
    /// There are 21 players with scores from 200 down to 0. Index 0 is first, and the tenth reaches
    /// index 2 but not 3. Index 3 has 170 points, far above the 10 that S1_low allows, and gets
    /// nothing, while index 20 has 0 and qualifies.
    /// </summary>
    [Theory]
    [InlineData(0, "S1_top")]
    [InlineData(1, "old_S1_tenth")]
    [InlineData(2, "old_S1_tenth")]
    [InlineData(3, null)]
    [InlineData(20, "S1_low")]
    public void The_first_reward_whose_rule_accepts_a_player_is_theirs(int index, string? expected)
    {
        // The order matters, since the first accepting reward wins. S1_ruleless accepts nobody, or
        // index 0 would get it. S1_top goes to index 0 alone, so its position outweighs its
        // percentage of 100.
        SeasonRewardStaticModel[] rewards =
        [
            new() { Id = "S2_all", Percentage = 100 },
            new() { Id = "S1_ruleless" },
            new() { Id = "S1_top", Position = 1, Percentage = 100 },
            new() { Id = "old_S1_tenth", Percentage = 10 },
            new() { Id = "S1_low", MaxElo = 10, Position = 99 },
        ];
        foreach (var reward in rewards) _rewards.Register(reward.Id, new SeasonReward(reward));
        _seasons.RegisterAndResolve("s", new Season(new() { Id = "s", PrizesPrefix = "S1", RankingNames = ["world", "", "unknown"] }));
        // Resolving a second time must not add the rewards again. The count below stays at 4:
        // every reward whose id contains S1, not only those that begin with it.
        _seasons.ResolveAllReferences();
        for (var place = 0; place <= 20; place++) _ranking.Ranking.Add(new() { Id = $"{place}", RankingScore = 200 - place * 10 });

        // The three ranking names give two answers: the reward from world, and a null.
        Assert.Equal([expected, null], _system.SelectRewards($"{index}", "s").Select(reward => reward?.Id));
        Assert.Equal(4, _seasons.Find("s")!.Rewards.Count);
    }
}
