namespace Gorvash.Menus;

sealed class ResourcesTrackingSample() : MenuSample<GorvashMenuView>("tracking", () => Frames.Bare(new GorvashMenuView()))
{
    protected override void Fill(GorvashMenuView view)
    {
        TrackedResourceUIModel[] gains =
        [
            new(new BasicResourceUIModel(eResource.MONEY, 250)),
            new(new BasicResourceUIModel(eResource.ESSENCE, 120), [new BarStretch(500, 620, 800)]) { HeroId = "HERO_ZODO" },
            new(new BasicResourceUIModel(eResource.GEMS, 20)),
        ];

        ResourcesTrackingPopupWidget.Show(view.Node.Parent!, gains, view.Node);
    }
}
