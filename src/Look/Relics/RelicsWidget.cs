using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>The player's own relics and free slots. The slots of a later phase stay locked until its shop opens.</summary>
public sealed class RelicsWidget : PooledWidget<RelicsUIModel?>
{
    const int MostStars = 3, LaterPhases = 2;

    [Inject] readonly Texts _texts = null!;
    [Assigned] internal BatchedWidgetsPool<RelicSlotWidget, RelicSlotUIModel> Slots = null!;

    readonly Node[] _lockedPhases = new Node[LaterPhases];
    readonly Label[] _phaseLabels = new Label[LaterPhases];
    int _shownLevel;

    public static Node Layout(Place place)
    {
        var relics = new RelicsWidget();
        var slots = Panels.Row("Slots", Place.Item(Place.Hug, 84), gap: 6).With(relics.Slots = new(SlotLayout, initialSize: 6));
        var row = Panels.Glass("Relics", place, gap: 6, padding: 14).With(relics).Holding(slots);
        for (var phase = 0; phase < LaterPhases; phase++)
            row.Add(LockedPhase(out relics._phaseLabels[phase]).As(out relics._lockedPhases[phase]));
        return row;
    }

    public void TryAnimatePhaseTab()
    {
        if (Model is null || Model.level == _shownLevel) return;
        _shownLevel = Model.level;
        RefreshData();
    }

    public override void RefreshData()
    {
        for (var phase = 0; phase < LaterPhases; phase++)
            _lockedPhases[phase].Active = _shownLevel <= phase && Model?.capacityPerLevel.Count > phase + 1;

        var slots = Model?.FilledUp(_shownLevel) ?? [];
        if (slots.Count != Slots.Widgets.Count) Slots.Show(slots);
        else foreach (var (index, slot) in slots.Index()) Slots.Widgets[index].SetData(slot);
    }

    protected override void InitializeInternal()
    {
        foreach (var (phase, label) in _phaseLabels.Index()) label.Text = _texts.Get("UI_PHASE_FORMAT", phase + 2);
    }

    /// <summary>Looks inconspicuous, since it only announces the slots of a later phase.</summary>
    static Node LockedPhase(out Label label) => Panels.Plate("LockedPhase", Theme.Well, Place.Item(88, 72), Theme.Secondary).Holding(
        Pictures.Named("icon_lock", Place.TopCentre(32, 32).Inset(0, 6)),
        Labels.Blank("Phase", Theme.Tiny, Place.Bottom(30).Inset(0, 4), colour: Theme.Secondary).As(out label));

    static Node SlotLayout()
    {
        var slot = new RelicSlotWidget();
        return new Node("Slot", Place.Item(72, 84)) {
            slot,
            new Arrival(scale: 0),
            Panels.Plate("Well", Theme.Well, Place.Centre(72, 72), Theme.Secondary),
            Pictures.Named(null, Place.Centre(62, 62).Moved(0, 5)).As(out slot.Icon),
            Panels.Row("Stars", Place.Bottom(24).Moved(0, -3), gap: -2)
                .Holding([.. Enumerable.Range(0, MostStars).Select(_ => Pictures.Icon("icon_star", 21))])
                .As(out slot.Stars),
        };
    }
}

/// <summary>A hero's relics side by side, as in a row of a ranking, with every slot that stayed free.</summary>
public sealed class RelicsWidgetBase : PooledWidget<RelicsUIModel?>
{
    [Assigned] internal BatchedWidgetsPool<RelicSlotWidget, RelicSlotUIModel> Slots = null!;

    public static Node Layout(Place place, float slotSize = 60)
    {
        var relics = new RelicsWidgetBase();
        return Panels.Row("Relics", place, gap: 4, Align.Left).With(relics, relics.Slots = new(() => SlotLayout(slotSize), initialSize: 0));
    }

    public override void RefreshData() => Slots.Show(Model?.FilledUp(atLevel: int.MaxValue) ?? []);

    static Node SlotLayout(float size)
    {
        var slot = new RelicSlotWidget();
        return new Node("Relic", Place.Item(size, size)) {
            slot,
            Panels.Plate("Well", Theme.Well, Place.Fill, Theme.Secondary),
            Pictures.Named(null, Place.Within(size * .06f)).As(out slot.Icon),
            Labels.Blank("Level", Theme.Tiny, Place.BottomRight(Place.Hug, 20), colour: Theme.Coins).As(out slot.LevelLabel),
        };
    }
}

/// <summary>
/// A slot for a relic, which shows the relic's level as a number or as stars. The icon swells when a relic comes or rises in level.
/// </summary>
sealed class RelicSlotWidget : PooledWidget<RelicSlotUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned(Optional = true)] internal Label? LevelLabel;
    [Assigned(Optional = true)] internal Node? Stars;

    int? _prevLevel;

    public override void RefreshData()
    {
        Node.Active = !Model.isHidden;
        Icon.Node.Active = Model.HasRelic;
        Icon.Load(Model.iconName);
        LevelLabel?.Text = Model.ShouldShowLevel ? $"{Model.level}" : "";
        for (var star = 0; star < Stars?.Children.Count; star++) Stars.Children[star].Active = star < Model.level;

        if (Model.level > _prevLevel) Icon.Node.Punch(.7f, .5f);
        _prevLevel = Model.level;
    }

    protected override void DisposeInternal() => _prevLevel = null;
}
