using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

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
    [
        .. from prize in rewards.FindCodexRewardByAssociatedKey(id)?.Prizes() ?? []
           where prize.Type == Prize.ResourceType
           select new BasicResourceUIModel(prize.Id, prize.Amount),
    ];

    eCodexEntryState StateOf(string id, bool isDiscovered)
    {
        if (!isDiscovered) return eCodexEntryState.LOCKED;

        var waits = rewards.FindCodexRewardByAssociatedKey(id) is { } reward && rewards.CanBeClaimed(reward);
        return waits ? eCodexEntryState.NEW : eCodexEntryState.AVAILABLE;
    }
}

sealed class CodexLobbyEntry() : LobbyEntry<CodexMenuController>(LobbyPlace.Codex)
{
    protected override Node[] Alerts => [Badges.Count().When<CodexUIService>()];
}
