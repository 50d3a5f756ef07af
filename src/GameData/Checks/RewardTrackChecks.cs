using Gorvash.Economy;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// Checks that the goals of the trophy road and of the friendship rewards rise, that the codex has a reward for each foe and for each relic
/// that is epic or rarer, and that all prizes exist.
/// </summary>
static class RewardTrackChecks
{
    public static void Run(CheckedContent content)
    {
        var game = content.Model;
        CheckRising(content, game.eloRewards, "threshold", reward => reward.threshold);
        CheckPrizes(content, game.eloRewards, reward => reward.Prizes(), mayAnnounce: true);

        CheckRising(content, game.friendshipRewards, "friends_amount", reward => reward.friendsAmount);
        CheckPrizes(content, game.friendshipRewards, reward => reward.Prizes());

        CheckPrizes(content, game.seasonPassRewards, reward => reward.Prizes());

        CheckCodex(content);
        CheckPrizes(content, game.codexRewards, reward => reward.Prizes());
    }

    static void CheckRising<T>(CheckedContent content, RecordTable<T> track, string key, Func<T, int> goalOf) where T : class
    {
        var previous = -1;
        foreach (var id in track.Keys)
        {
            if (goalOf(track[id]) <= previous) content.Report(track, id, key, $"It must be above {previous}.");
            previous = goalOf(track[id]);
        }
    }

    static void CheckPrizes<T>(CheckedContent content, RecordTable<T> track, Func<T, IEnumerable<Prize>> prizesOf, bool mayAnnounce = false)
        where T : class
    {
        bool CanBeGiven(Prize prize) => prize.Type == Prize.FeatureType ? mayAnnounce : prize.Amount > 0 && Exists(prize, content.Model);

        foreach (var id in track.Keys)
        {
            if (!prizesOf(track[id]).Any()) content.Report(track, id, "reward_ids", "Name a prize.");
            foreach (var prize in prizesOf(track[id]).Where(prize => !CanBeGiven(prize)))
                content.Report(track, id, "reward_ids", $"{prize.Amount} of the {prize.Type} \"{prize.Id}\" can't be given.");
        }
    }

    static void CheckCodex(CheckedContent content)
    {
        var game = content.Model;
        var codex = content.Model.codexRewards;
        HashSet<string> paid = [];
        foreach (var reward in codex.Values)
        {
            var key = reward.associatedKey ?? "";
            var discovery = key + StatisticsConstants.DISCOVERED_SUFFIX;
            if (!game.relics.ContainsKey(key) && !game.enemies.ContainsKey(key))
                content.Report(codex, reward.id, "associated_key", "Name a relic or a foe.");
            else if (!paid.Add(key))
                content.Report(codex, reward.id, "associated_key", $"An earlier reward is for {key} too, so this one can't be claimed.");
            else if (reward.statistic != discovery || reward.statisticValue != 1)
                content.Report(codex, reward.id, "statistic", $"It must be \"{discovery}\", with a \"statistic_value\" of 1.");
        }

        // A game without any codex rewards doesn't need them for each relic and foe.
        if (codex.Count == 0) return;

        const string unpaid = "The codex has no reward for it. Add one to the codexRewards.";
        var relics = game.relics.Values.Where(relic => new RelicStaticModel(relic).Rarity >= eRelicRarity.EPIC).Select(relic => relic.id);
        foreach (var id in relics.Except(paid)) content.Report(game.relics, id, "id", unpaid);
        foreach (var id in game.CodexWaves().SelectMany(game.EnemiesOf).Except(paid)) content.Report(game.enemies, id, "id", unpaid);
    }

    static bool Exists(Prize prize, GorvashGameStaticModel game) => prize.Type switch
    {
        Prize.ResourceType => game.resources.ContainsKey(prize.Id),
        Prize.HeroType => game.gorvashCharacters.ContainsKey(prize.Id),
        Prize.SkinType => game.skins.ContainsKey(prize.Id),
        _ => false,
    };
}
