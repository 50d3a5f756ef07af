using Gorvash.Client;
using Gorvash.MatchView;

namespace Gorvash.Menus;

/// <summary>`NEW` is an entry that is discovered, but whose reward hasn't been claimed.</summary>
enum eCodexEnemyWidgetStates { AVAILABLE, LOCKED, NEW }

/// <summary>A relic or a foe. `State` is computed on each access, so that a claimed reward shows without rebuilding the pages.</summary>
sealed record CodexEnemyUIModel(string Id, string Name, string Icon, Colour Tone, Func<eCodexEnemyWidgetStates> GetState)
{
    public eCodexEnemyWidgetStates State => GetState();

    public bool HasSkill { get; init; }

    /// <summary>The reward that the player claims with the first press on a `NEW` entry.</summary>
    public IReadOnlyList<IResourceUIModel> Reward { get; init; } = [];
}

/// <summary>A section of a page: the relics that a league unlocks, or the foes of one set of waves.</summary>
sealed record CodexRelicsGroupWidgetUIModel(LeagueBadgeUIModel League, string Title, IReadOnlyList<CodexEnemyUIModel> WidgetModels);

sealed record CodexPageUIModel(IReadOnlyList<CodexRelicsGroupWidgetUIModel> Sections)
{
    public int UnclaimedAmount => Entries.Count(entry => entry.State == eCodexEnemyWidgetStates.NEW);

    /// <summary>All entries of the page. A foe that is in several sections comes only once.</summary>
    public IEnumerable<CodexEnemyUIModel> Entries => Sections.SelectMany(section => section.WidgetModels).DistinctBy(entry => entry.Id);
}

sealed record CodexMenuUIModel(CodexPageUIModel Relics, CodexPageUIModel Enemies);

sealed class CodexUIService(
    GorvashGameStaticModel game,
    RelicsService relics,
    EnemyService enemies,
    CodexRewardsSystem rewards,
    RelicLocalizationService relicTexts,
    LeaguesUIService leagues,
    Texts texts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public bool HasClaimedAnyRewards => game.codexRewards.Values.Any(rewards.IsClaimed);

    public int GetAlertAmount() => game.codexRewards.Values.Count(rewards.CanBeClaimed);

    public CodexMenuUIModel GetCodexMenuUIModel() => new(new([.. GetRelicGroupsUIModel()]), new([.. GetMapEnemiesUIModel()]));

    /// <summary>Returns the relics, grouped by the league that unlocks them. A relic that needs no league is in the first group.</summary>
    IEnumerable<CodexRelicsGroupWidgetUIModel> GetRelicGroupsUIModel() =>
        from relic in game.relics.Values.Select(record => new RelicStaticModel(record))
        orderby relic.Rarity
        group relic by game.eloRanges.Find(relic.MinEloRangeNeeded)?.min_elo ?? 0 into band
        orderby band.Key
        select new CodexRelicsGroupWidgetUIModel(leagues.GetLeagueName(band.Key), "", [.. band.Select(EntryOf)]);

    IEnumerable<CodexRelicsGroupWidgetUIModel> GetMapEnemiesUIModel() =>
        from map in game.CodexWaves().GroupBy(wave => wave.MapId)
        from wave in map
        let entries = game.EnemiesOf(wave).Select(id => EntryOf(game.FindEnemy(id)!, map.Key))
        select new CodexRelicsGroupWidgetUIModel(
            leagues.GetLeagueShortName(wave.EloMin), texts.Get($"UI_{wave.LocalizationKey}_NAME"), [.. entries]);

    CodexEnemyUIModel EntryOf(RelicStaticModel relic) => new(
        relic.Id,
        relicTexts.GetRelicName(relic.Id),
        relic.IconName,
        RelicsUISettings.GetRarityColor(relic.Rarity),
        () => StateOf(relic.Id, relics.IsRelicDiscovered(relic.Id)))
    {
        Reward = RewardOf(relic.Id),
    };

    CodexEnemyUIModel EntryOf(EnemyStaticModel enemy, string? mapId) => new(
        enemy.Id,
        texts.OfEnemy(enemy, "NAME"),
        enemy.Icon,
        GorvashEnemiesUISettings.GetCodexBackgroundColor(mapId),
        () => StateOf(enemy.Id, enemies.IsEnemyDiscovered(enemy.Id)))
    {
        HasSkill = enemy.SkillIds.Count > 0,
        Reward = RewardOf(enemy.Id),
    };

    IResourceUIModel[] RewardOf(string id) =>
        [.. PrizesUIService.AmountsIn(rewards.FindCodexRewardByAssociatedKey(id)?.Prizes() ?? [])];

    eCodexEnemyWidgetStates StateOf(string id, bool isDiscovered)
    {
        if (!isDiscovered) return eCodexEnemyWidgetStates.LOCKED;

        var waits = rewards.FindCodexRewardByAssociatedKey(id) is { } reward && rewards.CanBeClaimed(reward);
        return waits ? eCodexEnemyWidgetStates.NEW : eCodexEnemyWidgetStates.AVAILABLE;
    }
}

static class GorvashEnemiesUISettings
{
    /// <summary>Returns the colour behind the pictures of an arena's foes.</summary>
    public static Colour GetCodexBackgroundColor(string? mapId) => StageTemplates.ToneOf(mapId);

    /// <summary>Returns one of the foe's texts. `what` is "NAME" or "DESC".</summary>
    public static string OfEnemy(this Texts texts, EnemyStaticModel enemy, string what) =>
        texts.In("ENEMIES").Get($"{enemy.EnemyName.ToUpperInvariant()}_{what}");
}
