/*
 * Walks the reward road in table order and reports thresholds that don't rise and prizes that
 * can't be given. Exists looks each prize up in the table for its type.
 */
using Gorvash.Economy;

namespace Gorvash.GameData;

/// The road must rise, and promise only what there is.
static class TrophyRoadChecks
{
    public static void Run(CheckedContent content)
    {
        var (game, road) = (content.Model, content.Model.eloRewards);
        // Starting at -1 lets the first threshold be 0.
        var previous = -1;
        foreach (var reward in road.Values)
        {
            if (reward.threshold <= previous) content.Report(road, reward.id, "threshold", $"It must be above {previous}.");
            // Moves on even after a report: 0, 100, 50, 80 reports only 50, because 80 is compared
            // with 50.
            previous = reward.threshold;

            if (!reward.Prizes().Any()) content.Report(road, reward.id, "reward_ids", "Name a prize.");
            foreach (var prize in reward.Prizes().Where(prize => prize.Amount <= 0 || !Exists(prize, game)))
                content.Report(road, reward.id, "reward_ids", $"{prize.Amount} of the {prize.Type} \"{prize.Id}\" can't be given.");
        }
    }

    static bool Exists(Prize prize, GorvashGameStaticModel game) => prize.Type switch
    {
        Prize.ResourceType => game.resources.ContainsKey(prize.Id),
        Prize.HeroType => game.gorvashCharacters.ContainsKey(prize.Id),
        Prize.SkinType => game.skins.ContainsKey(prize.Id),
        _ => false,
    };
}
