namespace Gorvash.Menus;

sealed class ResourcesTrackingSample() : MenuSample<RewardOpeningMenuView>("tracking", RewardOpeningLayout.Build)
{
    protected override void Fill(RewardOpeningMenuView view)
    {
        TrackedResourceUIModel[] gains =
        [
            new(new BasicResourceUIModel(eResource.MONEY, 250)),
            new(new BasicResourceUIModel(eResource.ESSENCE, 120), new ProgressBarUIModel(620, 800)),
            new(new BasicResourceUIModel(eResource.GEMS, 20)),
        ];

        view.SetData(new([.. gains.Select(tracked => new RewardOpeningUIModel(ePrizeType.RESOURCE, tracked.Gain))]));
        ResourcesTrackingPopupWidget.Show(view.Node.Parent!, gains, view.Node);
    }
}
