namespace Gorvash.Menus;

/// <summary>The popup with the options for a member whose hero was tapped.</summary>
sealed class PartySlotBubblePopupWidget : InfoPopupAutoHideWidget<PartySlotBubblePopupUIModel>
{
    [Assigned] internal GorvashButton ExpelButton = null!, AddButton = null!;

    public static Node Layout()
    {
        var popup = new PartySlotBubblePopupWidget();
        var button = Place.Item(288, 96);
        return new Node("MemberOptions") {
            popup,
            Buttons.Clear("Beside", Places.Everywhere).As(out popup.HideButton),
            Cards.Bubble("Bubble", Place.Centre(Place.Hug, Place.Hug).Pivoted(.5f, 1), Align.Top,
                    Buttons.Text("AddFriend", "UI_PARTY_ADD_FRIEND", Theme.Mint, button, "icon_add_friend").As(out popup.AddButton),
                    Buttons.Text("Expel", "UI_PARTY_EXPEL", Theme.Violet, button, "icon_remove_friend").As(out popup.ExpelButton))
                .With(new CanvasGroup().As(out popup.Content), new PointerShield())
                .With(new VerticalLayout(Theme.GapInGroup) { Padding = new Edges(20, 20, 20, 28) })
                .As(out popup.Positioned),
        };
    }

    public override void Refresh()
    {
        ExpelButton.Node.Active = Model.CanBeExpelled;
        AddButton.Node.Active = Model.CanBeAddedAsFriend;
    }

    /// <summary>Closes the popup when a match has begun.</summary>
    protected override void OnDisabled()
    {
        if (IsVisible) HideInstantly();
    }
}
