namespace Gorvash.Menus;

/// A bar of a currency, in its colour and with its icon on the left end. Its model is a `ResourceProgressBarUIModel`.
sealed class ResourceProgressBarWidget : ProgressBarWidget
{
    [Assigned] internal IconWidget Icon = null!;

    public static Node Layout(Place place)
    {
        var bar = new ResourceProgressBarWidget();
        return Bars.Of(bar, "ResourceBar", Theme.WideBar, Theme.Gain, place, Theme.Small)
            .Holding(Pictures.Named(null, Place.Left(64, 64).Moved(-20, 2)).As(out bar.Icon));
    }

    public override void RefreshData()
    {
        base.RefreshData();
        var look = ((ResourceProgressBarUIModel)Model).Resource.Look();
        Icon.Load(look.Icon);
        Filling.Colour = look.Colour;
    }
}
