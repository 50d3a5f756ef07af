using Gorvash.Engine.World;

namespace Gorvash.Engine.UI;

/// One kind of particle on a screen. Distances are in units of the layout, times in seconds, angles in degrees from the right, upwards.
/// `Picture` is a name under content/pictures; the white ones in particles/ are made to be tinted.
public sealed record UIEmitter(string Picture)
{
    // ---- when

    public float Delay { get; init; }

    /// So many at once.
    public int Burst { get; init; }

    /// So many a second, for `Duration`: until stopped, unless that is given.
    public float Rate { get; init; }
    public float Duration { get; init; } = float.PositiveInfinity;

    public Between Life { get; init; } = .6f;

    // ---- where

    /// They are born anywhere in the node's rectangle, and not around its middle.
    public bool FillsArea { get; init; }

    public Between Radius { get; init; }

    /// They leave within `Spread` around this direction.
    public float Direction { get; init; } = 90;
    public float Spread { get; init; } = 360;

    public Between Speed { get; init; }
    public float Gravity { get; init; }
    public float Drag { get; init; }

    /// They stay with their node when it moves. Else they stay where they were born, and make a trail.
    public bool Follows { get; init; }

    /// Over a life, the share of its way that a particle has gone. One that ends at 0 gathers a swarm in again.
    public Curve Scatter { get; init; } = Curve.One;

    // ---- what

    /// The picture's longer side.
    public Between Size { get; init; } = 32;
    public Curve Growth { get; init; } = Curve.One;
    public Gradient Colours { get; init; } = Colour.White;

    /// 0 covers what is behind it, 1 only adds light.
    public float Glow { get; init; }

    /// At birth, and a second.
    public Between Turn { get; init; }
    public Between Spin { get; init; }
}
