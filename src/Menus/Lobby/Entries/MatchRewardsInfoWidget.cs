namespace Gorvash.Menus;

/// <summary>One of the onboarding matches. `Resource` is null if it pays nothing.</summary>
sealed record MatchRewardUIModel(IResourceUIModel? Resource, bool IsCompleted);

sealed class MatchRewardsInfoWidget : BaseWidget
{
    const float AutoHideDelay = 1.2f, HideSeconds = .3f;

    [Assigned] internal BatchedWidgetsPool<MatchRewardWidget, MatchRewardUIModel> Rewards = null!;
    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal Label Count = null!;

    /// <summary>The node of the first match that isn't completed, or null if all are.</summary>
    public Node? GetCurrentMatchRectTransform => Rewards.Widgets.FirstOrDefault(widget => !widget.Model.IsCompleted)?.Node;

    public static Node Layout()
    {
        var strip = new MatchRewardsInfoWidget();
        return Panels.Plate("MatchRewards", Theme.Panel, Place.Fill).With(strip, new CanvasGroup().As(out strip.Group)).Holding(
            Labels.Plain("UI_ONBOARDING_MATCHES", Theme.Small, Place.At(20, 6, 300, 40), Align.Left),
            Labels.Blank("Count", Theme.Small, Place.TopRight(120, 40).Inset(20, 6), Align.Right, Theme.Secondary).As(out strip.Count),
            Panels.Row("Rewards", Place.Within(new Edges(16, 50, 16, 14)), gap: 8).With(strip.Rewards = new(MatchRewardWidget.Layout)));
    }

    public void SetData(IReadOnlyList<MatchRewardUIModel> matches)
    {
        Count.Text = $"{matches.Count(match => match.IsCompleted).ToDotSeparated()}/{matches.Count.ToDotSeparated()}";
        if (Rewards.Widgets.Count != matches.Count) Rewards.Show(matches);
        else foreach (var (widget, match) in Rewards.Widgets.Zip(matches)) widget.SetData(match);
    }

    /// <summary>Fades the strip out, after a pause in which the last match is seen to be ticked off.</summary>
    public Sequence Hide() => Node.Sequence().AppendInterval(AutoHideDelay).Append(Group.TweenFade(0, HideSeconds));
}

sealed class MatchRewardWidget : PooledWidget<MatchRewardUIModel>
{
    const float ClaimedAlpha = .45f;

    [Assigned] internal CanvasGroup Prize = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Amount = null!;
    [Assigned] internal Node Done = null!;

    bool _wasInProgress;

    public static Node Layout()
    {
        var widget = new MatchRewardWidget();
        return Panels.Plate("Match", Theme.Well, Place.Item(0, 96).Flexible()).With(widget).Holding(
            new Node("Prize") { new CanvasGroup().As(out widget.Prize) }.Holding(
                Pictures.Named(null, Place.TopCentre(56, 56).Inset(0, 4)).As(out widget.Icon),
                Labels.Blank("Amount", Theme.Small, Place.Bottom(36).Inset(0, 2)).As(out widget.Amount)),
            Badges.Tick(Badges.Corner(36, 36)).As(out widget.Done));
    }

    public override void RefreshData()
    {
        Prize.Node.Active = Model.Resource is not null;
        if (Model.Resource is { } prize)
        {
            Icon.Load(prize.Resource.Look().Icon);
            Amount.Text = $"+{prize.Amount.ToDotSeparated()}";
        }

        Prize.Alpha = Model.IsCompleted ? ClaimedAlpha : 1;
        Done.Active = Model.IsCompleted;
        if (Model.IsCompleted && _wasInProgress && Node.ActiveInTree) Done.Punch(.5f, .4f);
        _wasInProgress = !Model.IsCompleted;
    }
}
