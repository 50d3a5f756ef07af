using R3;

namespace Gorvash.Menus;

sealed class HeroRoadMenuView : GorvashMenuView
{
    const float TourSeconds = 3;

    [Inject] readonly TargetableService _targets = null!;

    [Assigned] internal ScrollView List = null!;
    [Assigned] internal BatchedWidgetsPool<HeroRoadSlotWidget, HeroRoadSlotUIModel> Slots = null!;
    [Assigned] internal GorvashButton InfoButton = null!, SoonButton = null!;
    [Assigned] internal Node Soon = null!, Upcoming = null!, Finished = null!;

    public Subject<string> OnHeroRoadSlotButtonClicked { get; } = new();

    /// <summary>Shows the heroes, and then the slot for heroes to come. It fills the whole width once all heroes have joined.</summary>
    public void SetData(IReadOnlyList<HeroRoadSlotUIModel> heroes)
    {
        Slots.Show(heroes);
        _targets.Reassign("NEXT_HERO", Slots.Widgets.FirstOrDefault()?.Node);
        Upcoming.Active = heroes.Count > 0;
        Finished.Active = heroes.Count == 0;
        Soon.Rect.SizeDelta = Soon.Rect.SizeDelta with { X = heroes.Count == 0 ? HeroRoadMenuLayout.WholeWidth : HeroRoadSlotWidget.Width };
        List.Offset = 0;
    }

    /// <summary>For the tutorial: jumps to the road's end, and passes every hero on the way back.</summary>
    public Tween ScrollToTheBegining()
    {
        List.Offset = List.MaxOffset;
        return List.GlideTo(0, TourSeconds).Eased(Ease.Linear);
    }

    protected override void PostHide() => Slots.DespawnWidgets();
}
