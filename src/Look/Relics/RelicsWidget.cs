using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The player's own relics, with the places that are still free. Those of a new phase come when its shop opens.
public sealed class RelicsWidget : PooledWidget<RelicsUIModel?>
{
    const int MostStars = 3;

    [Assigned] internal BatchedWidgetsPool<RelicSlotWidget, RelicSlotUIModel> Slots = null!;

    int _shownLevel;

    public static Node Layout(Place place)
    {
        var relics = new RelicsWidget();
        return Panels.Glass("Relics", place, gap: 6, padding: 14).With(relics, relics.Slots = new(SlotLayout, initialSize: 6));
    }

    public void TryAnimatePhaseTab()
    {
        if (Model is null || Model.level == _shownLevel) return;
        _shownLevel = Model.level;
        RefreshData();
    }

    public override void RefreshData()
    {
        var slots = Model?.FilledUp(_shownLevel) ?? [];
        if (slots.Count != Slots.Widgets.Count) Slots.Show(slots);
        else foreach (var (index, slot) in slots.Index()) Slots.Widgets[index].SetData(slot);
    }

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
