using Gorvash.Engine.World;

namespace Gorvash.Engine.UI;

/// <summary>
/// One kind of particle on a screen. Distances are in units of the layout, times in seconds.
/// Angles are in degrees: 0 is to the right, 90 is up.
/// `Picture` is a name under content/pictures. The white ones in particles/ are made to be tinted.
/// </summary>
public sealed record UIEmitter(string Picture)
{
    // ---- when

    public float Delay { get; init; }

    /// <summary>Number of particles emitted at once at the start.</summary>
    public int Burst { get; init; }

    /// <summary>Number of particles emitted per second, for `Duration` seconds or, if that isn't set, until `Stop` is called.</summary>
    public float Rate { get; init; }
    public float Duration { get; init; } = float.PositiveInfinity;

    public Between Life { get; init; } = .6f;

    // ---- where

    /// <summary>Whether particles start anywhere in the node's rectangle. Otherwise they start around its centre.</summary>
    public bool FillsArea { get; init; }

    public Between Radius { get; init; }

    /// <summary>Particles start in this direction, or up to half of `Spread` to either side of it.</summary>
    public float Direction { get; init; } = 90;
    public float Spread { get; init; } = 360;

    public Between Speed { get; init; }
    public float Gravity { get; init; }
    public float Drag { get; init; }

    /// <summary>Whether particles move with their node. Otherwise they stay where they started, and form a trail.</summary>
    public bool Follows { get; init; }

    /// <summary>Factor for a particle's distance from its start, over its life. If it ends at 0, all particles return there.</summary>
    public Curve Scatter { get; init; } = Curve.One;

    // ---- what

    /// <summary>Length of the picture's longer side.</summary>
    public Between Size { get; init; } = 32;
    public Curve Growth { get; init; } = Curve.One;
    public Gradient Colours { get; init; } = Colour.White;

    /// <summary>0 draws particles over what is behind them, 1 only adds their light to it.</summary>
    public float Glow { get; init; }

    /// <summary>Rotation of a particle at its start. `Spin` is added to it each second.</summary>
    public Between Turn { get; init; }
    public Between Spin { get; init; }
}
