using Gorvash.Client;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.MatchView;
using Gorvash.Server;
using Gorvash.Sim;

namespace Gorvash.Robot;

/// <summary>A real match of the fighter pilot against its league's bots, without search, relay or view, which take the most time.</summary>
sealed record OffstageMatch(HeroLoadout Hero, MatchOutcome Outcome)
{
    const int Bots = 3;

    public static OffstageMatch Play(HeroLoadout hero, int seed)
    {
        var content = MatchContent.BuiltIn;
        var bots = LocalMatch.Bots(content, seed, hero.Elo, seats: 1, Bots, hero.Level);
        var seat = new Seat("Robot", hero.HeroId, new FighterPilot()) { Elo = hero.Elo, Level = hero.Level, SkillIds = hero.SkillIds };
        using var session = LocalMatch.Start(content, new MatchRules(content.Competitive(seed, hero.Elo, bots)), [seat], bots: bots);

        Dictionary<string, int> met = [];
        session.Events.Subscribe<EventEnemySpawned>(foe => met[foe.DataId + StatisticsConstants.DISCOVERED_SUFFIX] = 1);
        while (!PlayerLink.HeroOf(session.Verified, 0).IsValid) session.Step();

        var standing = new CharacterMatchInfoState(PlayerLink.HeroOf(session.Verified, 0), 0);
        while (!standing.IsDead && !session.Verified.Global.IsGameOver)
        {
            session.Step();
            standing.SaveStatistics(session.Verified);
        }

        // A player also discovers the relics that were only offered, so the codex fills a little more slowly here.
        foreach (var relic in standing.Relics?.relicSlots ?? []) met[RelicStaticModel.DiscoveryStatistic(relic.id)] = 1;

        session.Verified.TryGetSingleton<PlayerPositions>(out var positions);
        var place = positions.Value.GetPlayerPosition(session.Verified, standing.Character);
        return new(hero, new(place, standing.Statistics, standing.GetStatisticsMax(), met) { IsLocalPlayerDead = standing.IsDead });
    }

    /// <summary>Pays the player for the match, with the server's own payouts, as after a report that has passed its checks.</summary>
    public Economy.MultiplayerMatchResultModel Pay(Call call, Server.Player player)
    {
        Upkeep.BringUpToDate(call, player);
        var entry = new MatchEntry { Hero = Hero.HeroId, Elo = Hero.Elo, Match = new() { configId = "default" } };
        return MatchPayout.PayAll(call, player, new FinishedMatch(entry, Outcome.Position - 1, Bots + 1)
        {
            Statistics = Outcome.StatisticsWithSurvival(),
            StatisticsMax = Outcome.StatisticsMax,
            StatisticsRaw = Outcome.StatisticsRaw,
        });
    }
}
