using System.Numerics;

namespace Gorvash.Look;

/// <summary>
/// Poses a hero's body for one moment of its ultimate, given in seconds and as a share of the whole. It must not keep any state, so that an
/// ultimate that was only predicted leaves nothing behind.
/// </summary>
delegate void Pose(HeroPuppet body, float seconds, float share);

/// <summary>How a hero's body moves during its ultimate.</summary>
sealed record Feat(Pose Perform)
{
    /// <summary>The hero fires from the top of its head, and is thrown back.</summary>
    public static readonly Feat Blast = new((body, seconds, _) =>
    {
        var kick = HeroPuppet.Kick(seconds);
        body.Goal[Joints.Whole].Move += new Vector3(0, 0.2f, -0.45f) * MathF.Max(0, kick);
        body.Goal[Joints.Crest].Stretch += new Vector3(0.5f * kick);
        body.Stretch(Joints.Whole, 0.25f * kick);
    })
    {
        Swells = true,
    };

    /// <summary>The hero floats, and its clothes billow.</summary>
    public static readonly Feat Hover = new((body, seconds, _) =>
    {
        body.Goal[Joints.Whole].Move.Y += 0.45f + 0.1f * MathF.Sin(seconds * 5);
        body.Goal[Joints.Cloth].Stretch += new Vector3(0.35f + 0.12f * MathF.Sin(seconds * 16), 0.1f, 0.1f);
        body.Stretch(Joints.Whole, 0.2f * HeroPuppet.Kick(seconds));
        body.Spread(25);
    });

    /// <summary>
    /// The movement before the ultimate. If `Swells` is true, the hero swells up. Otherwise it crouches by
    /// `Crouch` and turns back by `TurnsBack` degrees.
    /// </summary>
    public bool Swells { get; init; }
    public float Crouch { get; init; } = 0.26f;
    public float TurnsBack { get; init; }
}
