using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The relics of a hero side by side, as in a row of a ranking.
public sealed class RelicsWidgetBase : BaseWidget
{
    const float SlotSize = 60;

    [Assigned] internal BatchedWidgetsPool<RelicSlotWidget, RelicSlotUIModel> Slots = null!;

    public static Node Layout(Place place)
    {
        var relics = new RelicsWidgetBase();
        return Panels.Row("Relics", place, gap: 4, Align.Left).With(relics, relics.Slots = new(SlotLayout, initialSize: 0));
    }

    public void SetData(RelicsUIModel? model)
    {
        Slots.DespawnWidgets();
        Slots.SpawnWidgets(model?.relicSlots.Where(slot => slot.HasRelic && !slot.isHidden) ?? []);
    }

    static Node SlotLayout()
    {
        var slot = new RelicSlotWidget();
        return new Node("Relic", Place.Item(SlotSize, SlotSize)) {
            slot,
            Pictures.Named(null, Place.Fill).As(out slot.Icon),
            Labels.Blank("Level", Theme.Tiny, Place.BottomRight(Place.Hug, 20), colour: Theme.Coins).As(out slot.LevelLabel),
        };
    }
}

sealed class RelicSlotWidget : PooledWidget<RelicSlotUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label LevelLabel = null!;

    public override void RefreshData()
    {
        Icon.Load(Model.iconName);
        LevelLabel.Text = Model.ShouldShowLevel ? $"{Model.level}" : "";
    }
}
