/*
 * Supplies two fixed foes for viewing the codex panel, each turned into a model and handed to
 * `SetData`. The first has a skill, so the panel takes its taller form, and the second leaves
 * `Skill` null.
 */
namespace Gorvash.Menus;

sealed class EnemyInfoMenuSample() : MenuSample<EnemyInfoMenuView>("codex-foe", EnemyInfoMenuLayout.Build)
{
    const string Lore = "Where all the others were made. It wants the middle, and it pays to disagree.";

    protected override void Fill(EnemyInfoMenuView view) => view.SetData(new("Kiln", "Kiln", Lore, 60, HeroStatsUIModel.Sample.Stats)
    {
        Skill = ("Firing", "Rains burning coals on whoever is near. No fire, frost or curse sticks to it."),
    });
}

sealed class PlainEnemyInfoMenuSample() : MenuSample<EnemyInfoMenuView>("codex-foe-plain", EnemyInfoMenuLayout.Build)
{
    /// <summary>
    /// `Skip(1)` drops the first sample stat, so this foe's list is shorter.
    /// </summary>
    protected override void Fill(EnemyInfoMenuView view) =>
        view.SetData(new("Mite", "Mite", "One is nothing. There is never one.", 1, [.. HeroStatsUIModel.Sample.Stats.Skip(1)]));
}
