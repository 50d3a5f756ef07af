using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// Everything that the players of a room have agreed on, from which the referee sets up the same match. `StageElo` is the mean rating of
/// those who were there when all were ready, and `BotsElo` is that of the room.
/// </summary>
public sealed record MatchTerms(int Seed, int StageElo, int BotsElo, bool FillsWithBots, IReadOnlyList<HeroLoadout> Heroes)
{
    public FrameContext NewContext(MatchContent content)
    {
        var humans = Heroes.Count;
        var data = new BotsDataService(content.Data);
        var hasBots = FillsWithBots && data.GetBotGenerator(BotsElo) is { AddMode: not eAddBotModeType.NEVER };
        var bots = data.GetBotsData(Seed, humans, hasBots ? Input.MAX_COUNT - humans : 0, BotsElo, Heroes);
        return content.NewContext(new MatchRules(content.Competitive(Seed, StageElo, bots)), humans + bots.Count, bots);
    }
}
