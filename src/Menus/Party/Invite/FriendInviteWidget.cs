namespace Gorvash.Menus;

sealed class FriendInviteWidget(Action<string> invite) : PooledWidget<FriendInviteUIModel>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal FriendWidget Friend = null!;
    [Assigned] internal GorvashButton InviteButton = null!;
    [Assigned] internal Label InviteLabel = null!;

    public static Node Layout(Action<string> invite)
    {
        var row = new FriendInviteWidget(invite);
        return new Node("InviteRow") {
            row,
            FriendWidget.Layout(Place.Within(new Edges(0, 0, 240, 0))).As(out row.Friend),
            Buttons.Plain("InviteFriend", Theme.Mint, Place.Right(224, FriendWidget.Height), Labels.Blank("Text", Theme.Number, Place.Fill))
                .As(out row.InviteButton)
                .As(out row.InviteLabel),
        };
    }

    public override void RefreshData()
    {
        Node.Name = Model.FriendModel.FriendID;
        Friend.SetData(Model.FriendModel);
        InviteButton.Interactable = Model.CanBeInvitedToParty;
        InviteLabel.Text = _texts.Get(Model.CanBeInvitedToParty ? "UI_INVITE" : "UI_INVITED");
    }

    protected override void SubscribeToEventsInternal() => On(InviteButton, () => invite(Model.FriendModel.FriendID));
}
