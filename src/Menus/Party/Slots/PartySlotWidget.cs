namespace Gorvash.Menus;

/// <summary>One of the podiums for friends. It shows an unlit toy, a button to invite somebody, or a friend.</summary>
sealed class PartySlotWidget : WidgetWithStates<PartySlotUIModel>
{
    [Assigned] internal GorvashButton InviteButton = null!;
    [Assigned] internal FriendRequestBubbleWidget FriendRequestBubble = null!;
    [Assigned] internal PartySlotOccupiedFriendState Friend = null!;

    public static Node Layout(int index, Place podium)
    {
        // The name above the first podium moves aside, because the player's own toy may hold out a fan there.
        var nameAside = index == 0 ? 36 : 0;
        var slot = new PartySlotWidget();
        return new Node($"Slot{index + 1}", podium) {
            slot,
            State(ePartySlotState.HIDDEN, LobbyScenery.Vacancy(Place.Fill)),
            State(ePartySlotState.EMPTY,
                new Node("Podium") { new Image(null, LobbyScenery.Dusk), new IconWidget("podium") },
                Pictures.Named("lobby_beam", Place.BottomCentre(240, 380).Moved(0, 40))
                    .With(new CanvasGroup(), new Swaying(2.4f) { Dim = .35f }),
                Labels.Plain("UI_INVITE", Theme.Label, Place.BottomCentre(200, 40).Moved(0, 128)),
                Buttons.Icon("Invite", "icon_plus", Theme.Violet, Place.BottomCentre(100, 100).Moved(0, 176))
                    .With(new Arrival(scale: .5f))
                    .As(out slot.InviteButton),
                FriendRequestBubbleWidget.Layout(Place.BottomCentre(Place.Hug, 88).Moved(nameAside, 308)).As(out slot.FriendRequestBubble)),
            PartySlotOccupiedFriendState.Layout(nameAside).As(out slot.Friend),
        };
    }

    public override void RefreshData()
    {
        SetState(Model.State);
        if (Model.FriendRequestBubble is { } bubble) FriendRequestBubble.SetData(bubble);
    }

    static Node State(ePartySlotState state, params ReadOnlySpan<Node> content) =>
        new Node($"{state}") { new StateWidget<PartySlotUIModel>(state) }.Holding(content);
}
