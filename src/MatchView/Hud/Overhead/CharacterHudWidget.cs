using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

public readonly record struct FillBarUIModel(bool isLocal, float maxValue, float currentValue);

public readonly record struct TimerBarUIModel(float currentSeconds, float maxSeconds);

/// <summary>Shield charges, and how far the next one has recharged.</summary>
public readonly record struct CounterBarUIModel(int currentValue, int totalCounters, TimerBarUIModel cooldownTimer);

public readonly record struct CharacterHudUIModel(
    FillBarUIModel healthBarModel, CounterBarUIModel CounterBarModel, bool shouldShowCounterBar);

public readonly record struct NameUIModel(string name, bool hasSeasonPass);

/// <summary>The bars over a hero's head: its health, and its shield charges if it can have any.</summary>
public sealed class CharacterHudWidget : BaseWidget
{
    [Assigned] public NumberedFillBarWidget HealthBar = null!;
    [Assigned] public CounterBarWidget CounterBarWidget = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;
    [Assigned] internal Node SilentMark = null!;

    internal bool IsOwn { get; private set; }

    public void SetData(CharacterHudUIModel model)
    {
        IsOwn = model.healthBarModel.isLocal;
        HealthBar.SetData(model.healthBarModel);
        RefreshCounter(model);
    }

    public void SetFollowData(Node target, Vector2 offset) => Follow.Initialize(target, offset);

    /// <summary>Shows or hides the mark of a player whose connection is silent. The hero stands still meanwhile.</summary>
    public void ShowSilence(bool isSilent) => SilentMark.Active = isSilent;

    public void RefreshHealth(FillBarUIModel model) => HealthBar.Refresh(model.currentValue);

    public void RefreshHealthInmediately(FillBarUIModel model) => HealthBar.RefreshImmediately(model.currentValue, model.maxValue);

    /// <summary>Updates the shield charges. Their bar may first appear in mid-match, when a relic gives the hero charges.</summary>
    public void RefreshCounter(CharacterHudUIModel model)
    {
        CounterBarWidget.SetData(model.CounterBarModel);
        CounterBarWidget.Node.Active = model.shouldShowCounterBar;
    }
}

/// <summary>A hero's shield charges as one bar in sections, and under it how far the next has recharged.</summary>
public sealed class CounterBarWidget : BaseWidget
{
    [Assigned] internal BarFilling Charges = null!, Cooldown = null!;
    [Assigned] internal BatchedWidgetsPool<CounterSeparatorWidget, bool> SeparatorsPool = null!;

    public void SetData(CounterBarUIModel model)
    {
        Charges.Value = BarFilling.Share(model.currentValue, model.totalCounters);
        Cooldown.Value = BarFilling.Share(model.cooldownTimer.currentSeconds, model.cooldownTimer.maxSeconds);
        if (SeparatorsPool.Widgets.Count == model.totalCounters) return;

        SeparatorsPool.DespawnWidgets();
        for (var section = 1; section <= model.totalCounters; section++) SeparatorsPool.SpawnWidget(section == model.totalCounters);
    }
}

/// <summary>One section of the bar, with a line at its end unless its model says that it is the last.</summary>
sealed class CounterSeparatorWidget : PooledWidget<bool>
{
    [Assigned] internal Node Line = null!;

    public override void RefreshData() => Line.Active = !Model;
}

/// <summary>A foe's health bar. It is hidden until the foe is hurt.</summary>
public sealed class EnemyHealthBar : BaseWidget
{
    [Assigned] internal BarFilling Filling = null!;
    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;

    public void SetData(FillBarUIModel model, Node target, Vector2 offset)
    {
        Follow.Initialize(target, offset);
        Refresh(model);
    }

    public void Refresh(FillBarUIModel model)
    {
        Filling.Value = BarFilling.Share(model.currentValue, model.maxValue);
        Group.Alpha = Filling.Value < 1 ? 1 : 0;
    }
}

public sealed class NameWidget : BaseWidget
{
    [Assigned] internal TextConditionalGradient NameText = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;

    public void SetData(NameUIModel model, Node target, Vector2 offset)
    {
        Follow.Initialize(target, offset);
        NameText.SetGradient(model.name ?? "", model.hasSeasonPass);
    }
}

/// <summary>Keeps a label of the HUD over something in the arena.</summary>
sealed class CharacterUIFollow : WorldLabel
{
    public void Initialize(Node target, Vector2 offset)
    {
        (Target, Offset) = (target, offset);
        RefreshPosition();
    }
}
