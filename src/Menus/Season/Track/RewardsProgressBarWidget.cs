using R3;

namespace Gorvash.Menus;

/// <summary>`SkipCostResource` is the price of reaching the next reward at once. Null if there is nothing left to skip to.</summary>
sealed record RewardsProgressBarUIModel(
    IReadOnlyList<SeasonPassRewardLevelUIModel> RewardLevels,
    SeasonPassRewardFinalUIModel? RewardFinalModel,
    int CurrentPoints,
    IResourceUIModel? SkipCostResource);

/// <summary>
/// The reward track: a column for each level, along a rail that fills with the points.
/// The reached part is lit, up to a line midway between the last reached level and the next.
/// </summary>
sealed class RewardsProgressBarWidget : PooledWidget<RewardsProgressBarUIModel>
{
    public const float Margin = 28;

    const float Column = SeasonPassRewardLevelWidget.Width, EndMargin = 64;

    /// <summary>The number of levels that any window shows when the track is scrolled to its beginning.</summary>
    const int LevelsInSight = 4;

    [Inject] readonly TargetableService _targets = null!;

    [Assigned] internal ScrollView Scroll = null!;
    [Assigned] internal BatchedWidgetsPool<SeasonPassRewardLevelWidget, SeasonPassRewardLevelUIModel> Levels = null!;
    [Assigned] internal SeasonPassRewardFinalWidget Final = null!;
    [Assigned] internal Node Lit = null!, Filling = null!;

    readonly Subject<SeasonPassRewardUIModel> _pressed = new();

    public Observable<SeasonPassRewardUIModel> RewardPressed => _pressed;

    /// <summary>Distance from the track's beginning to the line that ends the lit part.</summary>
    public float LineAt => Lit.Rect.SizeDelta.X;

    /// <summary>Returns the first level with a reward to claim, or else the last level that was reached.</summary>
    public int GetFirstRewardUnclaimed() => Model.RewardLevels.FirstOrDefault(level => level.CanClaim)?.Level
        ?? (Model.RewardFinalModel is { CanClaim: true } ? Model.RewardLevels.Count : PrevUnlockedRewardLevel);

    int PrevUnlockedRewardLevel => Math.Max(0, Model.RewardLevels.Count(level => level.IsLevelUnlocked) - 1);

    float FinalAt => CentreOf(Model.RewardLevels.Count);

    public override void RefreshData()
    {
        var levels = Model.RewardLevels;
        if (Levels.Widgets.Count == levels.Count)
        {
            foreach (var (widget, level) in Levels.Widgets.Zip(levels)) widget.SetData(level);
        }
        else
        {
            Levels.Show(levels);
            if (IsSubscribedToEvents) SubscribeToEvents();
        }

        var first = Levels.Widgets.Take(LevelsInSight).Select(level => level.Free).FirstOrDefault(card => card.Model is { CanClaim: true });
        _targets.Reassign("SEASON_REWARD_TO_CLAIM", first?.Node);

        Final.Node.Active = Model.RewardFinalModel is not null;
        if (Model.RewardFinalModel is { } final) Final.SetData(final);

        var length = FinalAt + SeasonPassRewardFinalWidget.Width + EndMargin;
        SetWidth(Scroll.Content, length);
        SetWidth(Lit, Model.SkipCostResource is null ? length + Scroll.ViewLength : CentreOf(PrevUnlockedRewardLevel + .5f));
        SetWidth(Filling, CentreOf(PrevUnlockedRewardLevel + ShareOfNextStep()));
    }

    public void ScrollToLevel(int level, float seconds) =>
        Scroll.GlideTo(Math.Clamp(CentreOf(level) - Scroll.ViewLength / 2, 0, Scroll.MaxOffset), seconds);

    protected override void SubscribeToEventsInternal()
    {
        foreach (var card in Levels.Widgets.SelectMany(level => new[] { level.Free, level.Premium }))
            On(card.Button, () => _pressed.OnNext(card.Model));
    }

    static float CentreOf(float level) => Margin + (level + .5f) * Column;

    static void SetWidth(Node node, float width) => node.Rect.SizeDelta = node.Rect.SizeDelta with { X = width };

    float ShareOfNextStep()
    {
        if (Model.SkipCostResource is null) return 1;

        var from = Model.RewardLevels.ElementAtOrDefault(PrevUnlockedRewardLevel)?.Points ?? 0;
        var to = Model.RewardLevels.ElementAtOrDefault(PrevUnlockedRewardLevel + 1)?.Points ?? Model.RewardFinalModel?.Points ?? from;
        return BarFilling.Share(Model.CurrentPoints - from, to - from);
    }
}
