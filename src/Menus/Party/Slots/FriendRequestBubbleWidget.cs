namespace Gorvash.Menus;

/// <summary>The bubble above the empty podium. It names the friends who could join, or says that an invitation is unanswered.</summary>
sealed class FriendRequestBubbleWidget : PooledWidget<FriendRequestBubbleUIModel>
{
    const float TimeBetweenNames = 3, LongestName = 216;

    [Inject] readonly Texts _texts = null!;
    [Assigned] internal Node Online = null!, Waiting = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal Label Note = null!;

    int _currentNameIndex;
    float _sinceChange;

    /// <summary>Builds the bubble. It is only as wide as its text, because the player's own toy beside it may hold something out.</summary>
    public static Node Layout(Place place)
    {
        var bubble = new FriendRequestBubbleWidget();
        var name = Labels.PlayerName(Theme.Label, Place.Item(Place.Hug, 40)).As(out bubble.Name);
        bubble.Name.Label.MaxWidth = LongestName;
        return Panels.Glass("FriendsOnline", place, padding: 16).With(bubble, new Arrival(up: -24, scale: .6f)).Holding(
            Panels.Column("Online", Place.Item(Place.Hug, 80), gap: 0, Align.Centre).As(out bubble.Online).Holding(
                name,
                Labels.Blank("Note", Theme.Small, Place.Item(Place.Hug, 36)).As(out bubble.Note)),
            Labels.Plain("UI_PARTY_WAITING", Theme.Small, Place.Item(Place.Hug, 72))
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
        var (name, isPremium, note) = Model.OnlineNames[_currentNameIndex %= Model.OnlineNames.Count];
        Name.SetGradient(name, isPremium);
        (var key, Note.Colour) = note switch
        {
            eOnlineNote.IsInMatch => ("UI_PARTY_IS_IN_MATCH", Theme.Sky),
            eOnlineNote.IsInvitedInMatch => ("UI_PARTY_IS_INVITED_IN_MATCH", Theme.Sky),
            _ => ("UI_PARTY_IS_ONLINE", Theme.Gain),
        };
        Note.Text = _texts.Get(key);
    }
}
