/*
 * Shows the rewards in a scrolling row, with a bar and two markers for the present and the best
 * number of trophies. The controller calls `SetData`, `SetTrophies` and `JumpToLastClaimedReward`
 * in this order, then `SetTrophiesAnimated` once the menu is open. `SetData` must come first, as
 * all positions are computed from `_model`. The count then moves `_shownTrophies` and
 * `_shownMaxTrophies` from the last visit's values to the model's.
 */
using Gorvash.Client;
using R3;

namespace Gorvash.Menus;

sealed class EloRewardsMenuView : GorvashMenuView
{
    public const float Gap = 32, Margin = Theme.SideMargin;

    const float CountSeconds = 1, MarkerSpacing = 280;

    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly TargetableService _targets = null!;
    [Assigned] internal GorvashButton InfoButton = null!;
    [Assigned] internal ScrollView Road = null!;
    [Assigned] internal BatchedWidgetsPool<EloRewardWidget, EloRewardUIModel> Cells = null!;
    [Assigned] internal BarFilling CurrentBar = null!, BestBar = null!;
    [Assigned] internal Node CurrentMarker = null!, BestMarker = null!, Stripes = null!;
    [Assigned] internal Label CurrentAmount = null!, BestAmount = null!;
    EloRewardsMenuUIModel _model = null!;
    Tween? _count;
    int _shownTrophies, _shownMaxTrophies;

    /// <summary>Raised with the reward's id when the player claims it.</summary>
    public Subject<string> ClaimClicked { get; } = new();

    /// <summary>
    /// `StartOf` adds a gap after each cell, so the one after the last cell is taken off again.
    /// </summary>
    float Length => StartOf(_model.EloRewardsUIModels.Count) - Gap + Margin;

    /// <summary>Shows the rewards as they were at `shownMaxTrophies`. `SetTrophiesAnimated` updates them as it counts up.</summary>
    public void SetData(EloRewardsMenuUIModel model, int shownMaxTrophies)
    {
        _shownMaxTrophies = shownMaxTrophies;
        RefreshRewards(model);
    }

    /// <summary>
    /// Leaves `_shownMaxTrophies` alone, so a refresh after a claim doesn't mark more rewards as
    /// reached.
    /// </summary>
    public void RefreshRewards(EloRewardsMenuUIModel model)
    {
        _model = model;
        Cells.Show(model.RewardsAt(_shownMaxTrophies));
        foreach (var (index, cell) in Cells.Widgets.Index()) _targets.Reassign($"ELO_REWARD_{index}", cell.Node);
    }

    public void SetTrophies(int trophies)
    {
        var (current, best) = (PositionOf(_shownTrophies = trophies), PositionOf(_model.MaxTrophies));
        CurrentBar.Value = current / Length;
        Stripes.Rect.Size = Stripes.Rect.Size with { X = MathF.Max(0, current - Theme.WideBar.Height) };
        CurrentAmount.Text = trophies.ToDotSeparated();
        MoveTo(CurrentMarker, current);

        BestBar.Value = best / Length;
        BestAmount.Text = _model.MaxTrophies.ToDotSeparated();
        // The second condition keeps the marker hidden while counting up to a new best, for
        // example from 1200 to 1300 when 1300 is also the maximum.
        BestMarker.Active = trophies < _model.MaxTrophies && _model.CurrentTrophies < _model.MaxTrophies;
        // The markers are 264 and 240 wide, so centres 280 apart leave 28 between them. The limit
        // at the end is applied last and keeps the marker on the road.
        MoveTo(BestMarker, MathF.Min(MathF.Max(best, current + MarkerSpacing), Length - MarkerSpacing / 2));
    }

    public void SetTrophiesAnimated()
    {
        var (from, to) = (_shownTrophies, _model.CurrentTrophies);
        // Frames that round to the number already shown are skipped, so the sound plays only on a
        // change. The best may lie above the present number, so completion still shows the rewards
        // up to it.
        _count = Node.Tween(CountSeconds, share =>
        {
            var trophies = (int)MathF.Round(float.Lerp(from, to, share));
            if (trophies == _shownTrophies) return;

            _sounds.PlaySound(to > from ? eUISound.CollectTrophies : eUISound.LoseTrophies);
            SetTrophies(trophies);
            ShowReached(trophies);
        }).OnComplete(() => ShowReached(_model.MaxTrophies));
    }

    public void JumpToLastClaimedReward()
    {
        // Only the unbroken run of claimed rewards from the start counts. With 8 claimed, this is
        // cell 7, and with none, cell 0.
        var lastClaimed = Math.Max(0, _model.EloRewardsUIModels.TakeWhile(reward => reward.IsClaimed).Count() - 1);
        // The content gets its width here, since the limit on the next line depends on it.
        Road.Content.Rect.Size = Road.Content.Rect.Size with { X = Length };
        Road.Offset = MathF.Min(StartOf(lastClaimed) - Margin, Road.MaxOffset);
    }

    public void JumpTo(int threshold)
    {
        var wanted = Cells.Widgets.FirstOrDefault(cell => cell.Model.RequiredTrophies == threshold);
        if (wanted is not null) Road.Offset = Road.OffsetOf(wanted.Node);
    }

    protected override void PostHide() => _count?.Kill();

    /// <summary>Updates the cells of the rewards that this number of trophies has reached, and leaves the others alone.</summary>
    void ShowReached(int trophies)
    {
        if (trophies <= _shownMaxTrophies) return;

        _shownMaxTrophies = trophies;
        // `RewardsAt` keeps the order in which the cells were filled, so they pair up. Records
        // compare by value, so only cells with a changed state are redrawn.
        foreach (var (cell, reward) in Cells.Widgets.Zip(_model.RewardsAt(trophies)))
            if (cell.Model != reward) cell.SetData(reward);
    }

    static void MoveTo(Node marker, float x) => marker.Rect.Position = marker.Rect.Position with { X = x };

    float StartOf(int cell) => Margin + _model.EloRewardsUIModels.Take(cell).Sum(reward => EloRewardWidget.GetWidgetSize(reward) + Gap);

    /// <summary>Returns where a number of trophies is along the road. A reward's threshold is under the middle of its cell.</summary>
    float PositionOf(int trophies)
    {
        var rewards = _model.EloRewardsUIModels;
        float MiddleOf(int cell) => StartOf(cell) + EloRewardWidget.GetWidgetSize(rewards[cell]) / 2;

        // Thresholds must ascend, since this count serves as an index. With thresholds 150 apart
        // from 0, 1254 trophies pass 9 rewards and lie 54 / 150 = 0.36 of the way from cell 8 to
        // cell 9.
        var passed = rewards.Count(reward => reward.RequiredTrophies <= trophies);
        // Has to precede the next check, which would ask for cell -1 on an empty road.
        if (rewards.Count == 0) return 0;
        if (passed == rewards.Count) return MiddleOf(passed - 1);

        var (from, start) = passed == 0 ? (0, 0) : (rewards[passed - 1].RequiredTrophies, MiddleOf(passed - 1));
        return float.Lerp(start, MiddleOf(passed), BarFilling.Share(trophies - from, rewards[passed].RequiredTrophies - from));
    }
}
