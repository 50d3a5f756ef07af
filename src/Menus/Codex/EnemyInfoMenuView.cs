/*
 * Fills the codex panel for one foe: `SetData` writes the portrait, texts and stats from the
 * model, then fits the panel's height to whether there is a skill.
 */
using static Gorvash.Menus.EnemyInfoMenuLayout;

namespace Gorvash.Menus;

sealed record EnemyInfoUIModel(string Name, string Icon, string Lore, int SoulsOnDefeat, IReadOnlyList<StatUIModel> EnemyStats)
{
    public (string Name, string Description)? Skill { get; init; }
}

sealed class EnemyInfoMenuView : GorvashMenuView
{
    [Assigned] internal FoePortrait Portrait = null!;
    [Assigned] internal Label Name = null!, Lore = null!, SkillName = null!, SkillDescription = null!;
    [Assigned] internal Node Panel = null!, Skill = null!;
    [Assigned] internal BatchedWidgetsPool<StatWidget, StatUIModel> Stats = null!;

    public void SetData(EnemyInfoUIModel model)
    {
        Portrait.Show(model.Icon);
        Name.Text = model.Name;
        Lore.Text = model.Lore;

        var souls = new StatUIModel("currency_soul", Texts.Get("UI_CODEX_SOULS"), model.SoulsOnDefeat.ToDotSeparated(), Theme.Souls);
        // The souls row is added here and comes last, so `EnemyStats` must not hold it already.
        Stats.Show(model.EnemyStats.Append(souls));

        Skill.Active = model.Skill is not null;
        // Computed from constants, not from the current height, so repeated calls don't add
        // `SkillRoom` twice.
        Panel.Rect.Size = Panel.Rect.Size with { Y = PanelHeight + (Skill.Active ? SkillRoom : 0) };
        (SkillName.Text, SkillDescription.Text) = model.Skill ?? ("", "");
    }
}
