using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Moves a toy's joints. Clips add to `Goal`; the toy follows a little behind, which also blends one clip into the next.</summary>
public abstract class Puppet(ModelRenderer toy) : Component
{
    /// <summary>The higher, the more closely it follows.</summary>
    const float Briskness = 30;

    [Inject] readonly Random _chance = null!;
    float? _phase;

    /// <summary>Every toy breathes in its own time.</summary>
    protected float Phase => _phase ??= _chance.NextSingle() * MathF.Tau;

    internal Posture Goal { get; } = new();

    public Animator Animator { get; } = new();

    protected override void OnLateUpdate()
    {
        Embellish(Clock.Delta * Animator.Speed);

        // A body that has spun round doesn't wind back.
        ref var spin = ref toy.Posture[Joints.Body].Turn.Y;
        spin = Goal[Joints.Body].Turn.Y + float.Ieee754Remainder(spin - Goal[Joints.Body].Turn.Y, 360);

        toy.Posture.Approach(Goal, 1 - MathF.Exp(-Briskness * Clock.Delta * Animator.Speed));
        Goal.Rest();
    }

    /// <summary>Adds what no clip knows of. The seconds are those that the animator has played.</summary>
    protected abstract void Embellish(float seconds);

    /// <summary>The way it faces, for turning its joints towards something in the world: they have left and right exchanged.</summary>
    protected Vector3 Ahead => Node.Forward * new Vector3(-1, 1, 1);

    /// <summary>Tips the toy away from the match camera, whichever way it faces, so that one sees more of it than its crown.</summary>
    protected void LeanBack() => Goal[Joints.Whole].Turn += new Vector3(Ahead.Z, 0, Ahead.X) * 13;

    /// <summary>Taller and thinner, or with a negative amount squashed, at the same bulk.</summary>
    internal void Stretch(int joint, float amount) => Goal[joint].Stretch += new Vector3(-0.5f, 1, -0.5f) * amount;

    /// <summary>Degrees upward and forward, from its rest.</summary>
    internal void Swing(int side, float up, float forward) => Goal[Joints.Arm(side)].Turn += new Vector3(0, -forward, up) * side;

    /// <summary>Both feet at one moment of a stride, given in radians.</summary>
    protected void Stride(float turn, float length)
    {
        foreach (int side in Sums.Sides)
        {
            var (ahead, lifted) = MathF.SinCos(turn + (side < 0 ? MathF.PI : 0));
            ref var foot = ref Goal[Joints.Foot(side)];
            foot.Move += new Vector3(0, MathF.Max(0, lifted) * 0.6f + MathF.Abs(ahead) * 0.15f, ahead) * length;
            foot.Turn.X -= ahead * 32;
        }
    }
}

/// <summary>The joints that toys have in common, so that one set of movements serves all. A toy leaves out those it has no use for.</summary>
static class Joints
{
    public const int Whole = 0, Body = 3, Held = 6, Head = 7, Crest = 8, Eyes = 9, Cloth = 10;

    /// <summary>Side is -1 for left, 1 for right.</summary>
    public static int Foot(int side) => side < 0 ? 1 : 2;
    public static int Arm(int side) => side < 0 ? 4 : 5;
}
