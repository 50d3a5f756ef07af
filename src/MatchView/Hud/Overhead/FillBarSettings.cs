using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The colours and times of an animated bar. The back colours are those of the trail that a change leaves.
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

    /// Below this share of its maximum the bar pulses.
    public float minValueThreshold { get; init; } = .25f;

    public float lowValueLoopTime { get; init; } = .35f;
    public Ease lowValueEase { get; init; } = Ease.InOutSine;
}
