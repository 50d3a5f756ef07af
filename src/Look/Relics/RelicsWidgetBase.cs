using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The relics of a hero side by side, as in a row of a ranking.
public sealed class RelicsWidgetBase : PooledWidget<RelicsUIModel?>
{
    [Assigned] internal BatchedWidgetsPool<RelicSlotWidget, RelicSlotUIModel> Slots = null!;

    public static Node Layout(Place place, float slotSize = 60)
    {
        var relics = new RelicsWidgetBase();
        return Panels.Row("Relics", place, gap: 4, Align.Left).With(relics, relics.Slots = new(() => SlotLayout(slotSize), initialSize: 0));
    }

    public override void RefreshData() => Slots.Show(Model?.relicSlots.Where(slot => slot.SlotState == eRelicSlotState.RELIC) ?? []);

    static Node SlotLayout(float size)
    {
        var slot = new RelicSlotWidget();
        return new Node("Relic", Place.Item(size, size)) {
            slot,
            Pictures.Named(null, Place.Fill).As(out slot.Icon),
            Labels.Blank("Level", Theme.Tiny, Place.BottomRight(Place.Hug, 20), colour: Theme.Coins).As(out slot.LevelLabel),
        };
    }
}
