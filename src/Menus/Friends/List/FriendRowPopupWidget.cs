namespace Gorvash.Menus;

/// <summary>The popup with the actions for a friend whose row was tapped.</summary>
sealed class FriendRowPopupWidget : InfoPopupAutoHideWidget<FriendUIModel>
{
    [Assigned] internal GorvashButton ProfileButton = null!, RemoveButton = null!;

    public static Node Layout()
    {
        var popup = new FriendRowPopupWidget();
        var button = Place.Item(204, 96);
        return new Node("FriendActions") { popup }.Holding(
            Buttons.Clear("BesideFriend", Place.Fill).As(out popup.HideButton),
            Cards.Bubble("Bubble", Place.Centre(456, 142).Pivoted(0, .5f), Align.Left,
                    Panels.Row("Buttons", Place.Within(new Edges(0, 0, 0, Theme.PanelLip))).Holding(
                        Buttons.Text("Profile", "UI_FRIENDS_PROFILE", Theme.Violet, button, "icon_profile").As(out popup.ProfileButton),
                        Buttons.Text("Remove", "UI_FRIENDS_REMOVE", Theme.Violet, button, "icon_remove_friend").As(out popup.RemoveButton)))
                .With(new PointerShield(), new CanvasGroup().As(out popup.Content))
                .As(out popup.Positioned));
    }

    public void ShowAt(FriendWidget row)
    {
        SetData(row.Row);
        Show(row.Node.Rect.InWindow.Centre, offset: new(-40, 0));
    }
}
