using R3;

namespace Gorvash.Menus;

sealed class SkinSelectionMenuView : GorvashMenuView
{
    [Assigned] internal BatchedWidgetsPool<SkinSelectionSlotWidget, SkinUIModel> Slots = null!;

    public Subject<SkinUIModel> SkinClicked { get; } = new();

    /// The slots show a price that holds no longer.
    public Subject<Unit> OfferEnded { get; } = new();

    /// The same skins as before keep their toys, which go on moving.
    public void SetData(IReadOnlyList<SkinUIModel> skins)
    {
        if (Slots.Widgets.Select(slot => slot.Model.Id).SequenceEqual(skins.Select(skin => skin.Id)))
            foreach (var (slot, skin) in Slots.Widgets.Zip(skins)) slot.SetData(skin);
        else
            Slots.Show(skins);
    }

    public void Celebrate(string skinId) => Slots.Widgets.FirstOrDefault(slot => slot.Model.Id == skinId)?.Hero.Cheer();

    protected override void TickInternal(float deltaTime)
    {
        for (var i = 0; i < Slots.Widgets.Count; i++)
            if (Slots.Widgets[i].Model.HasOfferEnded) OfferEnded.OnNext(Unit.Default);
    }

    protected override void PostHide() => Slots.DespawnWidgets();
}
