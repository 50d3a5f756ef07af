namespace Gorvash.Menus;

/// <summary>A step of a progress bar from one amount to another, within one level. A gain of several levels has one for each.</summary>
sealed record BarStretch(int From, int To, int Max)
{
    /// <summary>
    /// Returns the steps from one total to another. `levelAt` returns the bar's state at a total.
    /// If `now` is exactly where a level begins, that level has no step yet.
    /// </summary>
    public static IEnumerable<BarStretch> Between(int before, int now, Func<int, IProgressBarUIModel> levelAt)
    {
        while (before < now)
        {
            var level = levelAt(before);
            var step = Math.Min(now - before, level.MaxAmount - level.CurrentAmount);
            if (step <= 0) yield break;

            yield return new(level.CurrentAmount, level.CurrentAmount + step, level.MaxAmount);
            before += step;
        }
    }
}

static class BarStretches
{
    const float SecondsALevel = .5f;

    public static Sequence AppendFilling(this Sequence timeline, Node owner, BarStretch stretch, Action<int, int> show)
    {
        var (from, to, max) = stretch;
        return timeline.Append(owner.Tween(SecondsALevel * BarFilling.Share(to, max), share => show((int)float.Lerp(from, to, share), max)));
    }
}
