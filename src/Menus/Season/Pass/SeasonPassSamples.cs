using static Gorvash.Menus.eSeasonPassRewardWidgetState;

namespace Gorvash.Menus;

/// <summary>A season with 1000 points per level. The rewards of all levels before the last one reached are claimed.</summary>
abstract class TestSeasonPassUIModel(string name, int points, int page, bool isPremium = false, int quests = 3)
    : MenuSample<SeasonPassMenuView>(name, SeasonPassMenuLayout.Build)
{
    const int Levels = 31, Step = 1000;

    static readonly PrizeTypeUIModel[] Prizes =
    [
        Heap(eResource.GEMS, 30, "icon_gems_bowl"), Heap(eResource.MONEY, 900, "icon_coins_sack"), Heap(eResource.POWER_TOKENS, 60),
        Heap(eResource.MONEY, 2500, "icon_coins_chest"), PrizeTypeUIModel.Hero("HERO_ZUVOD", "SKIN_ZUVOD_DEFAULT", "Zuvod"),
        Heap(eResource.ESSENCE, 40),
    ];

    static readonly BasicResourceUIModel Pay = new(eResource.GORVASH_POINTS, 150);

    static readonly QuestUIModel[] TestSeasonQuestUIModel =
    [
        new("Deal 60 000 damage", "icon_sword", 41_250, 60_000, Pay),
        new("Win 3 matches as Vezevir", "", 1, 3, Pay) { HeroId = "HERO_VEZEVIR", IsNew = true },
        new("Buy 12 relics", "icon_shop", 0, 12, Pay),
        new("Survive 5 matches", "icon_heart", 5, 5, Pay) { QuestType = eQuestType.SEASON_PREMIUM, IsLocked = true },
    ];

    protected override void Fill(SeasonPassMenuView view)
    {
        var reached = points / Step;
        var isAtEnd = reached >= Levels;
        BasicResourceUIModel[] encore = [new(eResource.MONEY, 250), new(eResource.POWER_TOKENS, 25)];
        var track = new RewardsProgressBarUIModel(
            [.. Enumerable.Range(0, Levels).Select(LevelAt)],
            new("FINAL", Levels * Step, Step, encore, CanClaim: isAtEnd),
            points,
            isAtEnd ? null : new BasicResourceUIModel(eResource.GEMS, 30));
        SeasonQuestGroupUIModel[] groups =
        [
            new(TestSeasonQuestUIModel[..quests], () => 19_000),
            new(quests == 0 ? [] : [.. TestSeasonQuestUIModel, .. TestSeasonQuestUIModel], () => 300_000),
            new(TestSeasonQuestUIModel[..(quests / 2)], () => 1_576_800, AreMoreComing: false),
        ];
        var banner = new SeasonBannerUIModel("Lantern Nights", "season_lanterns", "HERO_DIZ", () => 1_576_800);
        view.Open(new(banner, new(points % Step, Step, isAtEnd ? null : reached + 1), track, groups, isPremium), page);

        SeasonPassRewardLevelUIModel LevelAt(int level)
        {
            var free = level < reached ? CLAIMED
                : level == reached ? FREE_UNLOCKED
                : FREE_LOCKED;
            var premium = isPremium && level <= reached ? CLAIMED : PREMIUM_LOCKED;
            return new(level, level * Step, level <= reached, new("", free, Prizes[level % 4]), new("", premium, Prizes[(level + 2) % 6]));
        }
    }

    static PrizeTypeUIModel Heap(eResource resource, int amount, string? icon = null) =>
        PrizeTypeUIModel.Of(new BasicResourceUIModel(resource, amount), icon);
}

sealed class SeasonPassSample() : TestSeasonPassUIModel("season", points: 12_250, SeasonPassMenuView.RewardsPage);

sealed class NewSeasonPassSample() : TestSeasonPassUIModel("season-new", points: 0, SeasonPassMenuView.RewardsPage);

sealed class FullSeasonPassSample() : TestSeasonPassUIModel("season-full", points: 31_400, SeasonPassMenuView.RewardsPage, isPremium: true);

sealed class QuestsSample() : TestSeasonPassUIModel("quests", points: 12_250, SeasonPassMenuView.QuestsPage);

sealed class NoQuestsSample() : TestSeasonPassUIModel("quests-none", points: 12_250, SeasonPassMenuView.QuestsPage, quests: 0);
