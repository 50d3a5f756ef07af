namespace Gorvash.Engine.World;

/// A number that is drawn anew for each particle.
public readonly record struct Between(float Low, float High)
{
    public static implicit operator Between(float value) => new(value, value);
    public static implicit operator Between((float Low, float High) range) => new(range.Low, range.High);

    public float Pick(Random random) => random.Between(Low, High);
}

public enum ParticleForm
{
    /// Looks at the camera.
    Facing,

    /// Looks at the camera with its top towards where it flies, and is longer the faster it is.
    Streak,

    /// Lies level in the air, its top towards the node's +z.
    Level,

    /// Lies on the floor, under everything that stands.
    Stain,

    /// Is not seen, but lights what is near.
    Lamp,
}

/// One kind of particle: when they are born, how they fly, what they look like. Distances are in units, times in seconds.
public sealed record Emitter
{
    // ---- when

    public float Delay { get; init; }

    /// So many at once.
    public int Burst { get; init; }

    /// So many a second, for `Duration`: until stopped, unless that is given.
    public float Rate { get; init; }
    public float Duration { get; init; } = float.PositiveInfinity;

    /// An endless life lasts until the particles are cleared, and runs through its curves once a second.
    public Between Life { get; init; } = 0.5f;

    // ---- where

    public Between Radius { get; init; }
    public Between Height { get; init; }

    /// They leave within so many degrees around the node's +z.
    public float Spread { get; init; } = 360;

    /// Away from the middle, and upward.
    public Between Speed { get; init; }
    public Between Rise { get; init; }

    /// What falls bounces on the floor.
    public float Gravity { get; init; }
    public float Drag { get; init; }

    /// They stay with their node when it moves.
    public bool Follows { get; init; }

    /// Degrees a second around the node; only for those that follow it.
    public float Orbit { get; init; }

    // ---- what

    public Motif Motif { get; init; } = Motif.Soft;
    public ParticleForm Form { get; init; }

    /// In place of the motif: something solid that tumbles.
    public Model? Model { get; init; }

    /// A motif's radius, a model's scale, a lamp's reach.
    public Between Size { get; init; } = 0.2f;
    public Curve Growth { get; init; } = Curve.One;
    public Gradient Colours { get; init; } = Colour.White;

    /// 1 covers what is behind it, 0 only adds light.
    public float Solid { get; init; } = 1;

    /// How far it is drawn towards the camera, in front of what it belongs to.
    public float Lift { get; init; }

    /// Degrees at birth, and a second.
    public Between Turn { get; init; }
    public Between Spin { get; init; }
}
