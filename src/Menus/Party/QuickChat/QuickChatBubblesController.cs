namespace Gorvash.Menus;

/// <summary>A speech bubble for each podium, the player's own first.</summary>
sealed class QuickChatBubblesController : PooledWidget<PartySlotsControllerUIModel>
{
    readonly QuickChatBubbleWidget[] _bubbles = new QuickChatBubbleWidget[1 + LobbyScenery.FriendPodiums.Length];

    public static Node Layout()
    {
        var controller = new QuickChatBubblesController();
        var overFriends = LobbyScenery.FriendPodiums.Select((podium, index) => new Node("OverFriend", podium) {
            QuickChatBubbleWidget.Layout(Place.BottomCentre(Place.Hug, Place.Hug).Moved(0, 408), widestLine: 240, mostLines: 3)
                .As(out controller._bubbles[1 + index]),
        });
        return new Node("QuickChatBubbles") {
            controller,
            QuickChatBubbleWidget.Layout(Place.TopCentre(Place.Hug, Place.Hug).Pivoted(.5f, 0).Inset(0, 136), widestLine: 520, mostLines: 1)
                .As(out controller._bubbles[0]),
        }.Holding([.. overFriends]);
    }

    /// <summary>
    /// Assigns the bubbles to the players below them. When a member leaves, others move up, and their bubbles are hidden.
    /// </summary>
    public override void RefreshData()
    {
        _bubbles[0].Speaker = Model.PartySlotLocalModel.PartyMemberId;
        for (var podium = 0; podium < _bubbles.Length - 1; podium++) _bubbles[1 + podium].Speaker = Model.FriendAt(podium).PartyMemberId;
    }

    /// <summary>Shows a text above a player. Does nothing if that player has just left.</summary>
    public void ShowQuickMessage(string userId, string words) =>
        Array.Find(_bubbles, bubble => bubble.Speaker == userId)?.ShowMessage(words);
}
