namespace Gorvash.Menus;

/// The bubble on a row that leads to the player's profile. Its model is their id.
sealed class WatchProfileWidget : InfoPopupAutoHideWidget<string>
{
    [Assigned] internal GorvashButton ProfileButton = null!;

    public static Node Layout()
    {
        var bubble = new WatchProfileWidget();
        var button = Buttons.Text("WatchProfile", "UI_RANKING_PROFILE", Theme.Violet, Place.Centre(232, 96).Moved(0, 4), "icon_profile");
        return new Node("ProfileBubble") {
            bubble,
            Buttons.Clear("Beside", Place.Fill).As(out bubble.HideButton),
            Cards.Bubble("Bubble", Place.Centre(272, 142).Pivoted(0, .5f), Align.Left, button.As(out bubble.ProfileButton))
                .With(new PointerShield(), new CanvasGroup().As(out bubble.Content))
                .As(out bubble.Positioned),
        };
    }
}
