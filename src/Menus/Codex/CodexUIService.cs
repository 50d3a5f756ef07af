using Gorvash.Client;
using Gorvash.MatchView;

namespace Gorvash.Menus;

/// A new entry has been discovered, and its reward waits.
enum eCodexEntryState { AVAILABLE, LOCKED, NEW }

/// A relic or a foe. Its state is read anew each time, so that a claim shows without the pages being built again.
sealed record CodexEntryUIModel(string Id, string Name, string Icon, Colour Tone, Func<eCodexEntryState> GetState)
{
    public eCodexEntryState State => GetState();

    public bool HasSkill { get; init; }

    /// What the first press pays.
    public IReadOnlyList<IResourceUIModel> Reward { get; init; } = [];
}

/// The relics that a league brings, or the foes of one set of waves.
sealed record CodexSectionUIModel(LeagueBadgeUIModel League, string Title, IReadOnlyList<CodexEntryUIModel> Entries);

sealed record CodexPageUIModel(IReadOnlyList<CodexSectionUIModel> Sections)
{
    public int UnclaimedAmount => Entries.Count(entry => entry.State == eCodexEntryState.NEW);

    public int DiscoveredAmount => Entries.Count(entry => entry.State != eCodexEntryState.LOCKED);

    /// A foe of several sections counts once.
    public IEnumerable<CodexEntryUIModel> Entries => Sections.SelectMany(section => section.Entries).DistinctBy(entry => entry.Id);
}

sealed record CodexMenuUIModel(CodexPageUIModel Relics, CodexPageUIModel Enemies);

sealed class CodexUIService(
    GorvashGameStaticModel game,
    RelicsService relics,
    EnemyService enemies,
    CodexRewardsSystem rewards,
    RelicLocalizationService relicTexts,
    LeagueBadgeUIService leagues,
    Texts texts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => game.codexRewards.Values.Count(rewards.CanBeClaimed);

    public CodexMenuUIModel GetCodexMenuUIModel() => new(new([.. RelicSections()]), new([.. EnemySections()]));

    /// A relic that needs no league belongs to the first.
    IEnumerable<CodexSectionUIModel> RelicSections() =>
        from relic in game.relics.Values.Select(record => new RelicStaticModel(record))
        orderby relic.Rarity
        group relic by game.eloRanges.Find(relic.MinEloRangeNeeded)?.min_elo ?? 0 into band
        orderby band.Key
        select new CodexSectionUIModel(leagues.Of(band.Key), "", [.. band.Select(EntryOf)]);

    IEnumerable<CodexSectionUIModel> EnemySections() =>
        from map in game.CodexWaves().GroupBy(wave => wave.MapId)
        from wave in map
        let entries = game.EnemiesOf(wave).Select(id => EntryOf(game.FindEnemy(id)!, map.Key))
        select new CodexSectionUIModel(leagues.Of(wave.EloMin), texts.Get($"UI_{wave.LocalizationKey}_NAME"), [.. entries]);

    CodexEntryUIModel EntryOf(RelicStaticModel relic) => new(
        relic.Id,
        relicTexts.GetRelicName(relic.Id),
        relic.IconName,
        RelicsUISettings.GetRarityColor(relic.Rarity),
        () => StateOf(relic.Id, relics.IsRelicDiscovered(relic.Id)))
    {
        Reward = RewardOf(relic.Id),
    };

    CodexEntryUIModel EntryOf(EnemyStaticModel enemy, string? mapId) => new(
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

    eCodexEntryState StateOf(string id, bool isDiscovered)
    {
        if (!isDiscovered) return eCodexEntryState.LOCKED;

        var waits = rewards.FindCodexRewardByAssociatedKey(id) is { } reward && rewards.CanBeClaimed(reward);
        return waits ? eCodexEntryState.NEW : eCodexEntryState.AVAILABLE;
    }
}

static class GorvashEnemiesUISettings
{
    /// What the foes of an arena stand on.
    public static Colour GetCodexBackgroundColor(string? mapId) => StageTemplates.ToneOf(mapId);

    /// Its "NAME" or its "DESC".
    public static string OfEnemy(this Texts texts, EnemyStaticModel enemy, string what) =>
        texts.In("ENEMIES").Get($"{enemy.EnemyName.ToUpperInvariant()}_{what}");
}
