using Gorvash.Client;
using Gorvash.Sim;

namespace Gorvash.Menus;

/// What a foe is like, what it can do, and what it leaves behind.
sealed class EnemyInfoMenuController(GorvashGameStaticModel game, StatProviderFactory stats, SkillLocalizationService skills, Texts texts)
    : GorvashMenuController<EnemyInfoMenuView>(EnemyInfoMenuLayout.Build)
{
    static readonly EStatType[] Stats = [EStatType.AutoAttackDamage, EStatType.MaxHealth, EStatType.MaxSpeed, EStatType.Defense];

    public Sequence ShowMenu(string enemyId)
    {
        Menu.SetData(ModelOf(game.FindEnemy(enemyId) ?? throw new ArgumentException($"The game data has no enemy '{enemyId}'.")));
        return ShowMenu();
    }

    EnemyInfoUIModel ModelOf(EnemyStaticModel enemy)
    {
        var providers = stats.CreateStatProvidersForEnemy(enemy);
        var rows = Stats.Where(stat => enemy.GetStatValue(stat) != 0).Select(stat => StatUIModel.Of(providers[stat]));
        return new(texts.OfEnemy(enemy, "NAME"), enemy.Icon, texts.OfEnemy(enemy, "DESC"), enemy.SoulsOnDefeat, [.. rows])
        {
            Skill = enemy.SkillIds is [var first, ..] ? (skills.GetSkillName(first), skills.GetSkillDescription(first)) : null,
        };
    }
}
