using System.Numerics;

namespace Gorvash.Look;

/// How a hero stands at rest. Everybody looks along +z, with the right hand at +x.
sealed record Stance
{
    public Vector3 LeftHand { get; init; } = new(-0.52f, 0.56f, 0.16f);
    public Vector3 RightHand { get; init; } = new(0.52f, 0.56f, 0.16f);
    public Vector3 LeftFoot { get; init; } = new(-0.20f, 0, 0.02f);
    public Vector3 RightFoot { get; init; } = new(0.20f, 0, 0.02f);

    /// Degrees: back, and to the side.
    public float HeadTilt { get; init; } = 3;
    public float HeadRoll { get; init; }

    public Vector3 Hand(int side) => side < 0 ? LeftHand : RightHand;

    /// Roughly how many degrees above the shoulder a hand is held.
    public float Raised(int side) => float.RadiansToDegrees(MathF.Atan2(Hand(side).Y - 0.8f, MathF.Abs(Hand(side).X) - 0.28f));
}
