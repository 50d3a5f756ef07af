using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public interface IProgressBarUIModel
{
    int CurrentAmount { get; }

    int MaxAmount { get; }
}

public record ProgressBarUIModel(int CurrentAmount, int MaxAmount) : IProgressBarUIModel;

/// <summary>A progress bar, with numbers such as "620/800" if it has a label. If the maximum is 0, the bar is empty.</summary>
public class ProgressBarWidget : PooledWidget<IProgressBarUIModel>
{
    [Assigned] public BarFilling Filling = null!;
    [Assigned(Optional = true)] public Label? ProgressLabel;

    public bool ShowsMaxValue { get; set; } = true;

    public override void RefreshData()
    {
        SetupAnimationData(Model.CurrentAmount);
        if (!ShowsMaxValue) ProgressLabel?.Text = Model.CurrentAmount.ToDotSeparated();
    }

    /// <summary>Shows the amount that an animation is going to start from.</summary>
    public void SetupAnimationData(int initialAmount)
    {
        SetProgressLabel(initialAmount, Model.MaxAmount);
        Filling.Value = BarFilling.Share(initialAmount, Model.MaxAmount);
    }

    public void SetProgressLabel(int current, int max) => ProgressLabel?.Text = $"{current.ToDotSeparated()}/{max.ToDotSeparated()}";

    public virtual Sequence PlayAnimation(int initialAmount, int targetAmount, float duration)
    {
        var max = Math.Max(0, Model.MaxAmount);
        var target = Math.Clamp(targetAmount, 0, max);
        var fill = Node.Tween(() => Filling.Value, share => Filling.Value = share, BarFilling.Share(target, max), duration);

        var sequence = Node.Sequence().Append(fill.Eased(Ease.OutSine));
        if (ProgressLabel is not null) sequence.Join(ProgressLabel.DOValueSlash(initialAmount, max, target, duration).Eased(Ease.OutSine));
        return sequence;
    }
}

public sealed class BarFilling : Component
{
    [Assigned] internal Image Paint = null!, Gloss = null!;

    /// <summary>How far the bar is filled, from 0 to 1.</summary>
    public float Value
    {
        get => Paint.FillAmount;
        set => Paint.FillAmount = Gloss.FillAmount = value;
    }

    public Colour Colour { get => Paint.Colour; set => Paint.Colour = value; }

    /// <summary>Returns `value` as a share of `max`, from 0 to 1. If `max` is 0, as it is for the dead, the share is 0.</summary>
    public static float Share(float value, float max) => max > 0 ? Math.Clamp(value / max, 0, 1) : 0;
}
