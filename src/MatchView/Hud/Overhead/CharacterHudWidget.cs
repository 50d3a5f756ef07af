using System.Numerics;
using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// What hangs over a hero's head: its health, and its shield charges if it can have any.
public sealed class CharacterHudWidget : BaseWidget
{
    [Assigned] public NumberedFillBarWidget HealthBar = null!;
    [Assigned] public CounterBarWidget CounterBarWidget = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;

    public void SetData(CharacterHudUIModel model)
    {
        HealthBar.SetData(model.healthBarModel);
        RefreshCounter(model);
    }

    public void SetFollowData(Node target, Vector2 offset) => Follow.Initialize(target, offset);
    public void RefreshHealth(FillBarUIModel model) => HealthBar.Refresh(model.currentValue);
    public void RefreshHealthInmediately(FillBarUIModel model) => HealthBar.RefreshImmediately(model.currentValue, model.maxValue);
    /// A hero gets its first charges from a relic, in the middle of a match.
    public void RefreshCounter(CharacterHudUIModel model)
    {
        CounterBarWidget.SetData(model.CounterBarModel);
        CounterBarWidget.Node.Active = model.shouldShowCounterBar;
    }
}
