namespace Gorvash.Menus;

/// The same on every desktop, so it needs no class of button of its own.
static class ShareButton
{
    public static Node Layout(Place place) => Buttons.Text("Share", "UI_SHARE", Theme.Violet, place, "icon_share");
}
