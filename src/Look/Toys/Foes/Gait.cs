namespace Gorvash.Look;

/// How a foe walks. Lengths are in units, turns in degrees.
sealed record Gait
{
    /// The ground that two steps cover.
    public float Stride { get; init; } = 1.15f;

    /// How far a foot swings.
    public float Step { get; init; } = 0.2f;

    /// With each step: how high it goes, and how much it is squashed when it lands.
    public float Bounce { get; init; } = 0.06f;
    public float Squash { get; init; }

    /// From side to side, about its feet and about its own axis.
    public float Roll { get; init; } = 7;
    public float Twist { get; init; }

    public float Lean { get; init; } = 6;

    /// How much the head trails the body.
    public float Wobble { get; init; } = 10;

    public float ArmsUp { get; init; }
    public float ArmSwing { get; init; } = 25;

    /// How high it floats, also at rest.
    public float Hover { get; init; }
}

enum Entrance { OutOfTheGround, FromAbove, Whirling }

enum Strike { Lunge, Club, Thrust, Throw, Slam, Puff }
