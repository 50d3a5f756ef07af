using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>
/// A bar that shows a change at once, while a second filling follows slowly. After a loss that is `Back`, after a gain `Front`.
/// It is animated without tweens, since a fight changes it many times a second.
/// </summary>
public class FillBarWidget : BaseWidget
{
    [Assigned] internal BarFilling Back = null!, Front = null!;

    FillBarSettings _settings = FillBarSettings.Remote;
    float _maxValue, _slideFrom, _sinceChange;
    bool _isLoss;

    public bool IsDataSet { get; private set; }
    public float CurrentValue { get; private set; }
    public float FillPercentage => BarFilling.Share(CurrentValue, _maxValue);
    public bool HasLowValue => CurrentValue < _maxValue * _settings.minValueThreshold;

    float ChangeSeconds => _settings.holdingTime + _settings.slidingTime;

    /// <summary>Sets the bar's first values and its colours. Further calls do nothing until the bar is disposed.</summary>
    public void SetData(FillBarUIModel model, FillBarSettings? settings = null)
    {
        if (IsDataSet) return;
        IsDataSet = true;
        _settings = settings ?? (model.isLocal ? FillBarSettings.Local : FillBarSettings.Remote);
        RefreshImmediately(model.maxValue, model.maxValue);
        Refresh(model.currentValue);
    }

    public void Refresh(float current, float? max = null)
    {
        var before = FillPercentage;
        CurrentValue = current;
        _maxValue = max ?? _maxValue;
        if (FillPercentage != before)
        {
            (_isLoss, _sinceChange) = (FillPercentage < before, 0);
            (_isLoss ? Front : Back).Value = FillPercentage;
            _slideFrom = (_isLoss ? Back : Front).Value;
            Back.Colour = _isLoss ? _settings.decreaseBackColor : _settings.increaseBackColor;
        }

        OnRefreshInternal();
    }

    public void RefreshImmediately(float current, float max)
    {
        CurrentValue = current;
        _maxValue = max;
        _sinceChange = ChangeSeconds;
        _slideFrom = Back.Value = Front.Value = FillPercentage;
        Front.Colour = _settings.defaultColor;
        OnRefreshInternal();
    }

    protected virtual void OnRefreshInternal() { }

    protected override void OnUpdate()
    {
        _sinceChange += Clock.Delta;
        var slid = (_sinceChange - _settings.holdingTime) / _settings.slidingTime;
        (_isLoss ? Back : Front).Value = float.Lerp(_slideFrom, FillPercentage, Ease.OutQuad.At(slid));

        // If both fillings are equally long, the edges of `Back` would show around `Front`.
        Back.Node.Active = Back.Value > Front.Value;
        Front.Colour = slid < 1 ? AnimateBar(slid)
            : HasLowValue ? SetFillColorAsLowValue()
            : _settings.defaultColor;
    }

    protected override void DisposeInternal() => IsDataSet = false;

    Colour AnimateBar(float slid)
    {
        var strength = Ease.OutCubic.At(_sinceChange / _settings.holdingTime) * (1 - Ease.InQuad.At(slid * 2 - 1));
        return Colour.Lerp(_settings.defaultColor, _isLoss ? _settings.decreaseFrontColor : _settings.increaseFrontColor, strength);
    }

    Colour SetFillColorAsLowValue()
    {
        var legs = (_sinceChange - ChangeSeconds) / _settings.lowValueLoopTime;
        return Colour.Lerp(_settings.defaultColor, _settings.lowValueColor, _settings.lowValueEase.At(1 - MathF.Abs(legs % 2 - 1)));
    }
}

public sealed class NumberedFillBarWidget : FillBarWidget
{
    [Assigned] internal Label ValueLabel = null!;

    protected override void OnRefreshInternal() => ValueLabel.SetWhole(CurrentValue);
}

/// <summary>The colours and times of an animated bar. The back colours are those of the trail that a change leaves.</summary>
public sealed record FillBarSettings(Colour defaultColor, Colour lowValueColor)
{
    public static readonly FillBarSettings Local = new(Theme.Gain, Theme.Coins);
    public static readonly FillBarSettings Remote = new(Theme.Coral, Colour.Rgb(0xFFB3BA));
    public static readonly FillBarSettings Standings = new(Theme.Gain, Theme.Coral);

    public Colour decreaseBackColor { get; init; } = Theme.Cream;
    public Colour decreaseFrontColor { get; init; } = Colour.Lerp(defaultColor, Colour.White, .2f);
    public Colour increaseBackColor { get; init; } = Colour.Rgb(0xB4FBE0);
    public Colour increaseFrontColor { get; init; } = Colour.Lerp(defaultColor, Colour.White, .25f);

    public float holdingTime { get; init; } = .25f;
    public float slidingTime { get; init; } = .35f;

    /// <summary>Below this share of its maximum the bar pulses.</summary>
    public float minValueThreshold { get; init; } = .25f;

    public float lowValueLoopTime { get; init; } = .35f;
    public Ease lowValueEase { get; init; } = Ease.InOutSine;
}
