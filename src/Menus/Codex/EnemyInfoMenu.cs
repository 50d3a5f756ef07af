using Gorvash.Client;
using Gorvash.Sim;
using static Gorvash.Menus.EnemyInfoMenuLayout;

namespace Gorvash.Menus;

/// <summary>The popup about a foe: its description and stats, its skill, and the souls that it leaves behind.</summary>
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
        Stats.Show(model.EnemyStats.Append(souls));

        Skill.Active = model.Skill is not null;
        Panel.Rect.Size = Panel.Rect.Size with { Y = PanelHeight + (Skill.Active ? SkillRoom : 0) };
        (SkillName.Text, SkillDescription.Text) = model.Skill ?? ("", "");
    }
}

static class EnemyInfoMenuLayout
{
    /// <summary>The panel's height without a skill, and what a skill adds to it.</summary>
    public const float PanelHeight = Side + 184, SkillRoom = 148;

    const float Side = 560, ColumnWidth = 656;

    public static Node Build()
    {
        var view = new EnemyInfoMenuView();
        var popup = Frames.Popup(view, titleKey: null, Place.Centre(1320, PanelHeight),
            Cards.Showcase(Place.At(0, 0, Side, Side), Theme.PrizeBlue,
                FoePortrait.Create(Place.Centre(520, 520), isAlive: true).As(out view.Portrait)),
            Panels.Column("Facts", Place.At(Side + 24, 0, ColumnWidth, Side), gap: 12).Holding(
                Labels.Sentence("Lore", Place.Item(ColumnWidth - 32, 0).Flexible()).As(out view.Lore),
                Panels.Column("Stats", Place.Item(ColumnWidth, Place.Hug), gap: 12)
                    .With(view.Stats = new(() => StatWidget.Layout(ColumnWidth)))),
            Panels.Plate("Skill", Theme.Berry, Place.Top(SkillRoom - 24).Inset(0, Side + 24)).As(out view.Skill).Holding(
                Pictures.Named("icon_bolt", Place.At(24, 20, 76, 76)),
                Labels.Blank("Name", Theme.Number, Place.At(116, 10, 1096, 48), Align.Left).As(out view.SkillName),
                Labels.Sentence("Description", Place.At(116, 58, 1096, 48), Align.Left).Rich().As(out view.SkillDescription)));

        view.Panel = popup.FindDescendant("Panel")!;
        return popup.As(out view.Name);
    }
}

sealed class TestEnemyInfoUIModel() : MenuSample<EnemyInfoMenuView>("codex-foe", EnemyInfoMenuLayout.Build)
{
    const string Lore = "Where all the others were made. It comes for you, and it takes its time.";

    protected override void Fill(EnemyInfoMenuView view) =>
        view.SetData(new("Kiln", "Kiln", Lore, 60, HeroStatsUIModel.TestHeroStatsUIModel.Stats)
        {
            Skill = ("Firing", "Rains burning coals on whoever is near. No fire, frost or poison sticks to it."),
        });
}

sealed class PlainEnemyInfoMenuSample() : MenuSample<EnemyInfoMenuView>("codex-foe-plain", EnemyInfoMenuLayout.Build)
{
    protected override void Fill(EnemyInfoMenuView view) =>
        view.SetData(
            new("Mite", "Mite", "One is nothing. There is never one.", 1, [.. HeroStatsUIModel.TestHeroStatsUIModel.Stats.Skip(1)]));
}
