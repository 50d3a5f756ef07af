namespace Gorvash.Menus;

/// <summary>A button at the bottom of the list, which scrolls to the next reward. Visible while that is out of view below.</summary>
sealed class RewardPointerWidget(WidgetList<FriendsRow> list) : BaseWidget
{
    const float ScrollSeconds = .5f;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal IconWidget Icon = null!;

    List<FriendsRow> _rows = [];
    int _next = -1;

    public static Node Layout(WidgetList<FriendsRow> list, Place place)
    {
        var pointer = new RewardPointerWidget(list);
        return new Node("Pointer", place) { pointer }.Holding(
            Buttons.Plain("NextReward", Theme.Berry, Place.Fill, Panels.Row("Content", Place.Fill, gap: 4).Holding(
                    Pictures.Icon(null, 64).As(out pointer.Icon),
                    Pictures.Icon("icon_down", 38)))
                .With(new Arrival(scale: .5f))
                .As(out pointer.Button)
                .Inactive());
    }

    /// <summary>Sets the rows of the list. If there are no friends, the list consists of rewards, and the button stays hidden.</summary>
    public void SetData(List<FriendsRow> rows) => _rows = rows.Exists(row => row is FriendUIModel) ? rows : [];

    protected override void SubscribeToEventsInternal() => On(Button, () => list.List.GlideTo(_next, ScrollSeconds, place: .5f));

    protected override void TickInternal(float deltaTime)
    {
        // A row counts as out of sight until half of it shows.
        var last = list.List.LastInSight;
        var isPeeking = list.List.CellOf(last)?.InViewport(list.Node, Axis.Vertical, UIRectUtils.CheckMode.PivotInside).IsOutsideLow;
        var below = Math.Min(isPeeking is true ? last : last + 1, _rows.Count);
        var next = _rows.FindIndex(below, static row => row is FriendsRewardUIModel { IsFarOff: false });
        Button.Node.Active = next >= 0;
        if (next < 0) return;

        _next = next;
        Icon.Load(((FriendsRewardUIModel)_rows[next]).PrizeTypeModel.Icon);
    }
}
