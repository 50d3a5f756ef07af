using R3;

namespace Gorvash.Menus;

sealed class SkinSelectionMenuView : GorvashMenuView
{
    [Assigned] internal BatchedWidgetsPool<SkinSelectionSlotWidget, SkinSelectionSlotUIModel> SkinSlots = null!;

    public Subject<SkinSelectionSlotUIModel> SkinClicked { get; } = new();

    /// <summary>Raised when the offer of a shown skin has ended, so that its slot shows an outdated price.</summary>
    public Subject<Unit> OfferEnded { get; } = new();

    /// <summary>If the skins are the same as before, their slots are kept, so that the toys' motion isn't interrupted.</summary>
    public void SetData(IReadOnlyList<SkinSelectionSlotUIModel> skins)
    {
        if (SkinSlots.Widgets.Select(slot => slot.Model.Id).SequenceEqual(skins.Select(skin => skin.Id)))
            foreach (var (slot, skin) in SkinSlots.Widgets.Zip(skins)) slot.SetData(skin);
        else
            SkinSlots.Show(skins);
    }

    public void Celebrate(string skinId) => SkinSlots.Widgets.FirstOrDefault(slot => slot.Model.Id == skinId)?.Hero.Cheer();

    protected override void TickInternal(float deltaTime)
    {
        for (var i = 0; i < SkinSlots.Widgets.Count; i++)
            if (SkinSlots.Widgets[i].Model.HasOfferEnded) OfferEnded.OnNext(Unit.Default);
    }

    protected override void PostHide() => SkinSlots.DespawnWidgets();
}
