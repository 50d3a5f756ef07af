namespace Gorvash.Menus;

/// Over the empty podium: the friends who could come, one after the other, or that an invitation waits for its answer.
sealed class FriendRequestBubbleWidget : PooledWidget<FriendRequestBubbleUIModel>
{
    const float TimeBetweenNames = 3;

    [Assigned] internal Node Online = null!, Waiting = null!;
    [Assigned] internal PlayerNameLabel Name = null!;

    int _currentNameIndex;
    float _sinceChange;

    public static Node Layout(Place place)
    {
        var bubble = new FriendRequestBubbleWidget();
        return Panels.Plate("FriendsOnline", Theme.Glass, place).With(bubble, new Arrival(up: -24, scale: .6f)).Holding(
            new Node("Online").As(out bubble.Online).Holding(
                Labels.PlayerName(Theme.Label, Place.TopCentre(224, 40).Inset(0, 6)).As(out bubble.Name),
                Labels.Plain("UI_PARTY_IS_ONLINE", Theme.Small, Place.Bottom(36).Inset(0, 8), colour: Theme.Gain)),
            Labels.Plain("UI_PARTY_WAITING", Theme.Small, Place.Within(8))
                .With(new CanvasGroup(), new Swaying(1.4f) { Dim = .3f })
                .As(out bubble.Waiting));
    }

    public override void RefreshData()
    {
        Node.Active = Model.ShouldShow;
        Online.Active = Model.State == eFriendRequestBubbleState.ONLINE;
        Waiting.Active = Model.State == eFriendRequestBubbleState.WAITING;
        if (Model.ShouldShow) RefreshName();
    }

    protected override void TickInternal(float deltaTime)
    {
        if (Model is not { OnlineNames.Count: > 1 } || (_sinceChange += deltaTime) < TimeBetweenNames) return;

        _sinceChange = 0;
        _currentNameIndex++;
        RefreshName();
        Name.Node.Punch(.15f, .3f);
    }

    void RefreshName()
    {
        var (name, isPremium) = Model.OnlineNames[_currentNameIndex %= Model.OnlineNames.Count];
        Name.Show(name, isPremium);
    }
}
