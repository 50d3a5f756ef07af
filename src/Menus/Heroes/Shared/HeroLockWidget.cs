namespace Gorvash.Menus;

/// <summary>Shows how a locked hero can be had: a progress bar for the next hero on the road, a short text for any other.</summary>
sealed class HeroLockWidget : PooledWidget<HeroLockState?>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal ResourceProgressBarWidget Bar = null!;
    [Assigned] internal Label Words = null!;

    public static Node Layout(Place place, TextStyle style)
    {
        var widget = new HeroLockWidget();
        return new Node("Lock", place) {
            widget,
            ResourceProgressBarWidget.Layout(Place.Centre(place.SizeDelta.X - 32, Theme.WideBar.Height).Moved(8, 0)).As(out widget.Bar),
            Labels.Blank("Words", style, Place.Fill, colour: Theme.Secondary).As(out widget.Words),
        };
    }

    public override void RefreshData()
    {
        Bar.Node.Active = Model?.HeroRoadProgressBarModel is not null;
        if (Model?.HeroRoadProgressBarModel is { } progress) Bar.SetData(progress);

        Words.Node.Active = !Bar.Node.Active;
        Words.Text = Model switch
        {
            null => _texts.Get("UI_HERO_LOCKED"),
            { GorvashPassIndex: { } level } => _texts.Get("UI_HERO_PASS_LEVEL", level),
            _ => _texts.Get("UI_HERO_ROAD_QUEUEING"),
        };
    }
}
