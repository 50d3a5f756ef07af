namespace Gorvash.Engine.World;

/// <summary>A range from which each particle gets a random number of its own.</summary>
public readonly record struct Between(float Low, float High)
{
    public static implicit operator Between(float value) => new(value, value);
    public static implicit operator Between((float Low, float High) range) => new(range.Low, range.High);

    public float Pick(Random random) => random.Between(Low, High);
}

public enum ParticleForm
{
    /// <summary>Looks at the camera.</summary>
    Facing,

    /// <summary>Looks at the camera with its top towards where it flies, and is longer the faster it is.</summary>
    Streak,

    /// <summary>Lies level in the air, its top towards the node's +z.</summary>
    Level,

    /// <summary>Lies on the floor, under everything that stands.</summary>
    Stain,

    /// <summary>Is not seen, but lights what is near.</summary>
    Lamp,
}

/// <summary>One kind of particle: when they appear, how they fly, what they look like. Distances are in units, times in seconds.</summary>
public sealed record Emitter
{
    // ---- when

    public float Delay { get; init; }

    /// <summary>Number of particles that appear at once.</summary>
    public int Burst { get; init; }

    /// <summary>Number of particles per second. They appear for `Duration` seconds, or until the effect is stopped.</summary>
    public float Rate { get; init; }
    public float Duration { get; init; } = float.PositiveInfinity;

    /// <summary>An endless life lasts until the particles are cleared, and runs through its curves once a second.</summary>
    public Between Life { get; init; } = 0.5f;

    // ---- where

    public Between Radius { get; init; }
    public Between Height { get; init; }

    /// <summary>The angle around the node's +z in which particles appear and fly off, in degrees.</summary>
    public float Spread { get; init; } = 360;

    /// <summary>Speed away from the middle. `Rise` is the speed upwards.</summary>
    public Between Speed { get; init; }
    public Between Rise { get; init; }

    /// <summary>Downward acceleration. Falling particles bounce on the floor, unless they follow their node.</summary>
    public float Gravity { get; init; }
    public float Drag { get; init; }

    /// <summary>Whether the particles move along with their node.</summary>
    public bool Follows { get; init; }

    /// <summary>Degrees per second by which particles circle around the node. Only for particles that follow it.</summary>
    public float Orbit { get; init; }

    // ---- what

    public Motif Motif { get; init; } = Motif.Soft;
    public ParticleForm Form { get; init; }

    /// <summary>A solid model that tumbles, drawn in place of the motif. Null for the motif.</summary>
    public Model? Model { get; init; }

    /// <summary>A motif's radius, a model's scale, a lamp's reach.</summary>
    public Between Size { get; init; } = 0.2f;
    public Curve Growth { get; init; } = Curve.One;
    public Gradient Colours { get; init; } = Colour.White;

    /// <summary>1 covers what is behind it, 0 only adds light.</summary>
    public float Solid { get; init; } = 1;

    /// <summary>How far the particles are drawn towards the camera, so that they are in front of the object that they belong to.</summary>
    public float Lift { get; init; }

    /// <summary>The angle of a new particle, in degrees. `Spin` is its change per second.</summary>
    public Between Turn { get; init; }
    public Between Spin { get; init; }
}
