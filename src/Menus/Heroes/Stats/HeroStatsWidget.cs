using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>`ImproveCost` is null if the hero is at the highest level.</summary>
sealed record HeroStatsUIModel(
    int HeroLevel, IReadOnlyList<StatUIModel> Stats, IReadOnlyList<IResourceUIModel>? ImproveCost, bool ShowImproveButton)
{
    public static HeroStatsUIModel TestHeroStatsUIModel => new(
        HeroLevel: 2,
        [
            new("icon_sword", "Damage", "92", Theme.Coral), new("icon_shield", "Defence", "1", Theme.Sky),
            new("icon_heart", "Health", "2,520", Theme.Gain), new("icon_speed", "Speed", "Fast", Theme.Cream),
        ],
        [new BasicResourceUIModel(eResource.POWER_TOKENS, 20), new BasicResourceUIModel(eResource.MONEY, 100)],
        ShowImproveButton: true);
}

/// <summary>A hero's level, its four main stats, and the price of the next level.</summary>
sealed class HeroStatsWidget : PooledWidget<HeroStatsUIModel>
{
    const float LevelRelativeSize = 1.3f, PulseGap = .08f;

    /// <summary>The place of the improve button, at the bottom of the panel.</summary>
    public static readonly Place Foot = Place.BottomCentre(448, 128).Inset(0, 28);

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Label Level = null!;
    [Assigned] internal BatchedWidgetsPool<StatWidget, StatUIModel> Stats = null!;
    [Assigned] internal BuyButtonBasic ImproveButton = null!;
    [Assigned] internal Node MaxLevel = null!;

    /// <summary>Builds the panel, which is 496 wide and 676 high.</summary>
    public static Node Layout(float left, float top, Sprite buttonFace, string target = "")
    {
        var widget = new HeroStatsWidget();
        return Panels.Plate("Stats", Theme.Panel, Place.At(left, top, 496, 676)).With(widget).Holding(
            Labels.Blank("Level", Theme.Head, Place.At(32, 28, 320, 88), Align.Left).Rich().As(out widget.Level),
            Panels.Column("Rows", Place.At(24, 144, 448, 356), gap: 12)
                .With(widget.Stats = new(() => StatWidget.Layout(448, value: Theme.Head))),
            Prices.Button("Improve", buttonFace, Foot, "UI_HERO_IMPROVE").With(new Targetable(target)).As(out widget.ImproveButton),
            Panels.Row("MaxLevel", Foot).As(out widget.MaxLevel).Holding(
                Pictures.Icon("icon_crown", 62),
                Labels.Plain("UI_HERO_MAX_LEVEL", Theme.Head, Place.Item(Place.Hug, 56), colour: Theme.Coins)));
    }

    public override void RefreshData()
    {
        Level.Text = GorvashNumberUtils.ToReadableLevel(Model.HeroLevel, LevelRelativeSize, _texts);
        Stats.Show(Model.Stats);
        MaxLevel.Active = Model.ImproveCost is null;
        ImproveButton.Node.Active = Model is { ShowImproveButton: true, ImproveCost: not null };
        ImproveButton.SetData(Model.ImproveCost ?? []);
    }

    /// <summary>Enlarges the rows with these indexes for a moment, one after another.</summary>
    public void PlayUpgradeAnimation(IEnumerable<int> rows)
    {
        foreach (var (turn, row) in rows.Index())
            Stats.Widgets[row].Node.TweenScale(1.08f, .14f).Looped(2, LoopMode.Yoyo).Delayed(turn * PulseGap);
    }
}

sealed class CharacterStatsUIService(StatProviderFactory providers)
{
    public HeroStatsUIModel GetHeroStatUIModel(GorvashCharacterController hero, bool offersLevel, bool showUpgrades = false) => new(
        Math.Max(1, hero.Level),
        [.. providers.CreateStatProvidersForCharacter(hero).Values.Select(stat => StatUIModel.Of(stat, showUpgrades))],
        CharactersUIService.GetLevelUpCost(hero),
        offersLevel && hero is { Model.IsUnlocked: true, TokenEntity.CanLevelUp: true });

    /// <summary>Returns the indexes of the rows whose stats the hero's current level has raised.</summary>
    public IEnumerable<int> GetStatsUpgradedCurrentLevel(GorvashCharacterController hero) =>
        from row in providers.CreateStatProvidersForCharacter(hero).Keys.Index()
        where hero.GetStatValueWithModifiersByLevel(row.Item, hero.Level - 1) < hero.GetStatValueWithModifiersByLevel(row.Item, hero.Level)
        select row.Index;
}
