using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Debug;

/// <summary>Sets up a match from the room's properties alone, so that it is the same for all players.</summary>
sealed class DebugSimStarterService(GorvashGameStaticModel game, SimWrapper sim, MatchRoom stage, IGameplaySceneLoader scenes)
{
    /// <summary>The seed of every debug match, so that whatever was seen once can be seen again.</summary>
    public const int Seed = 666;

    /// <summary>
    /// Sets up the match. The stage depends on the room's rating, where a real match uses the seed: 1000 gives the second of three stages.
    /// </summary>
    public static FrameContext SetUp(GorvashGameStaticModel game, DebugRoomProperties room, int players)
    {
        var generator = new BotsDataService(game);
        var drawn = generator.GetBotsData(Seed, players, room.BotsBeside(players), room.Elo, players: []);
        BotModel[] bots = [.. drawn.Select((bot, index) => Playing(bot, room.Bot(index).ToLoadout(game)))];

        var content = MatchContent.BuiltIn.With(game);
        var config = content.Competitive(seed: room.Elo, room.Elo, bots);
        config.Seed = Seed;
        config.FirstBotIndex = players;
        config.IsInEngineEditor = true;

        Log.Info($"#Bots# Elo in room: {room.Elo}");
        Log.Info($"Bots needed ? {config.FillWithBots}, amount of bots: {config.BotsAmount}");
        return content.NewContext(new MatchRules(config), players + bots.Length, bots);

        BotModel Playing(BotModel bot, HeroLoadout hero)
        {
            var rules = generator.GetBotGenerator(room.Elo)!;
            return bot with
            {
                Hero = hero,
                PrioritizedRelics = rules.RelicsPrioritizedBy(hero.HeroId),
                BannedRelics = rules.RelicsBannedBy(hero.HeroId),
            };
        }
    }

    public void StartSimGame(RelayRoom room, Entrant entrant)
    {
        var properties = DebugRoomProperties.Of(room);
        stage.AverageElo = stage.Seed = properties.Elo;

        sim.StartSim(SetUp(game, properties, room.Players.Count), room.Players, entrant);
        scenes.LoadGameplayScene();
    }
}
