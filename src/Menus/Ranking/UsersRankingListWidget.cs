namespace Gorvash.Menus;

/// <summary>
/// The rows of a ranking. The player's own row isn't a cell of the list. It lies over a gap between the cells,
/// and stays at the upper or lower edge of the view while the gap is scrolled out of sight.
/// </summary>
sealed class UsersRankingListWidget : PooledWidget<RankingMenuUIModel>
{
    const float RowHeight = 96, OwnHeight = 108, Gap = 12, Padding = 16;

    /// <summary>The distance over which a row that scrolls under the player's own fades out, so that their texts never overlap.</summary>
    const float FadeLength = 56;

    [Assigned] internal WidgetList<UserRankingUIModel> Rows = null!;
    [Assigned] internal UserRankingWidget Own = null!;
    [Assigned] internal Node Empty = null!, Alone = null!;

    /// <summary>Index of the player's own row. Null if the ranking doesn't list the player.</summary>
    int? _ownIndex;

    public static Node Layout(Place place, Action<UserRankingWidget> pressed)
    {
        var row = new CellKind(() => UserRankingWidget.Layout("Player", Place.Fill, pressed).With(new CanvasGroup()), RowHeight);
        var gap = new CellKind(() => new Node("OwnGap") { new OwnGap() }, OwnHeight);
        var list = new UsersRankingListWidget { Rows = new(model => model.IsMyUser ? gap : row) };
        var own = Place.Top(OwnHeight) with { SizeDelta = new(-2 * Padding, OwnHeight) };

        return new Node("Ranking", place) {
            list,
            list.Rows.In("Rows", Axis.Vertical, Place.Fill, Gap).Holding(UserRankingWidget.Layout("Own", own, pressed).As(out list.Own)),
            AloneWidget.Layout(Place.Between(0, .5f, 1, .5f) with { SizeDelta = new(-2 * Padding, AloneWidget.Height) }).As(out list.Alone),
            Panels.Column("Empty", Place.Centre(640, 340), gap: 24).As(out list.Empty).Holding(
                Pictures.Icon("icon_ranking", 180),
                Labels.Sentence("Words", Place.Item(640, 112), style: Theme.Message, key: "UI_RANKING_EMPTY")),
        };
    }

    public override void RefreshData()
    {
        var (rows, own) = (Model.UserRankingModels, Model.MyUserRankingModel);
        _ownIndex = rows.TakeWhile(row => !row.IsMyUser).Count() is var index && index < rows.Count ? index : null;

        // A gap at the end lets the last row scroll clear of the player's own.
        Rows.Show(_ownIndex is null ? rows.Append(own) : rows);
        Rows.List.View.Offset = 0;
        Own.SetData(own);
        Alone.Active = Model.IsAlone;
        Empty.Active = rows.Count == 0 && !Model.IsAlone;
    }

    protected override void OnLateUpdate()
    {
        var view = Rows.List.View;
        var lowest = view.ViewLength - Padding - OwnHeight;
        var top = MathF.Max(Padding, _ownIndex is { } own ? MathF.Min(TopOf(own), lowest) : lowest);
        Own.Node.Rect.Position = new(0, -top);

        for (var index = Rows.List.FirstInSight; index <= Rows.List.LastInSight; index++)
        {
            var covered = index > _ownIndex ? top + OwnHeight - TopOf(index) : TopOf(index) + RowHeight - top;
            Rows.List.CellOf(index)?.Get<CanvasGroup>()?.Alpha = 1 - BarFilling.Share(covered, FadeLength);
        }
    }

    /// <summary>Returns the distance from the upper edge of the view to the top of a row.</summary>
    float TopOf(int index) =>
        Padding + index * (RowHeight + Gap) + (index > _ownIndex ? OwnHeight - RowHeight : 0) - Rows.List.View.Offset;

    sealed class OwnGap : PooledWidget<UserRankingUIModel>;
}

/// <summary>A bubble on a row, with a button that opens that player's profile. The model is the player's id.</summary>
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
