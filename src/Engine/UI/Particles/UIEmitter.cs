using Gorvash.Engine.World;

namespace Gorvash.Engine.UI;

/// <summary>
/// One kind of particle on a screen. Distances are in units of the layout, times in seconds, angles in degrees from the right, upwards.
/// `Picture` is a name under content/pictures; the white ones in particles/ are made to be tinted.
/// </summary>
public sealed record UIEmitter(string Picture)
{
    // ---- when

    public float Delay { get; init; }

    /// <summary>So many at once.</summary>
    public int Burst { get; init; }

    /// <summary>So many a second, for `Duration`: until stopped, unless that is given.</summary>
    public float Rate { get; init; }
    public float Duration { get; init; } = float.PositiveInfinity;

    public Between Life { get; init; } = .6f;

    // ---- where

    /// <summary>They are born anywhere in the node's rectangle, and not around its middle.</summary>
    public bool FillsArea { get; init; }

    public Between Radius { get; init; }

    /// <summary>They leave within `Spread` around this direction.</summary>
    public float Direction { get; init; } = 90;
    public float Spread { get; init; } = 360;

    public Between Speed { get; init; }
    public float Gravity { get; init; }
    public float Drag { get; init; }

    /// <summary>They stay with their node when it moves. Else they stay where they were born, and make a trail.</summary>
    public bool Follows { get; init; }

    /// <summary>Over a life, the share of its way that a particle has gone. One that ends at 0 gathers a swarm in again.</summary>
    public Curve Scatter { get; init; } = Curve.One;

    // ---- what

    /// <summary>The picture's longer side.</summary>
    public Between Size { get; init; } = 32;
    public Curve Growth { get; init; } = Curve.One;
    public Gradient Colours { get; init; } = Colour.White;

    /// <summary>0 covers what is behind it, 1 only adds light.</summary>
    public float Glow { get; init; }

    /// <summary>At birth, and a second.</summary>
    public Between Turn { get; init; }
    public Between Spin { get; init; }
}
