using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Moves a toy's joints. Clips add to `Goal`; the toy follows a little behind, which also blends one clip into the next.</summary>
public abstract class Puppet(ModelRenderer toy) : Component
{
    /// <summary>How closely the toy follows `Goal`. Higher is closer.</summary>
    const float Briskness = 30;

    [Inject] readonly Random _chance = null!;
    float? _phase, _lastYaw;

    /// <summary>The toy's own offset in radians, so that toys don't breathe in step.</summary>
    protected float Phase => _phase ??= _chance.NextSingle() * MathF.Tau;

    internal Posture Goal { get; } = new();

    public Animator Animator { get; } = new();

    /// <summary>By how many degrees the toy's node has turned since the last picture, with left and right exchanged.</summary>
    protected float Turned { get; private set; }

    protected override void OnLateUpdate()
    {
        var yaw = MathF.Atan2(Ahead.X, Ahead.Z) / Sums.Degree;
        Turned = float.Ieee754Remainder(yaw - (_lastYaw ?? yaw), 360);
        _lastYaw = yaw;
        Embellish(Clock.Delta * Animator.Speed);

        // A fighter may turn round at once. Its toy keeps looking the old way at first, and then follows with all its joints.
        toy.Posture[Joints.Whole].Turn.Y -= Turned;
        DropFullTurns(Joints.Whole);
        DropFullTurns(Joints.Body);

        toy.Posture.Approach(Goal, 1 - MathF.Exp(-Briskness * Clock.Delta * Animator.Speed));
        Goal.Rest();
    }

    protected override void OnDisabled() => _lastYaw = null;

    /// <summary>Adds movements that no clip has. `seconds` is the time since the last picture, at the animator's speed.</summary>
    protected abstract void Embellish(float seconds);

    /// <summary>
    /// The direction in which the toy faces, with left and right exchanged, as the joints have them. For
    /// turning joints towards something in the world.
    /// </summary>
    protected Vector3 Ahead => Node.Forward * new Vector3(-1, 1, 1);

    /// <summary>
    /// Tips the toy away from the match camera, whichever way it faces. Otherwise one would see little more than the top of its head.
    /// </summary>
    protected void LeanBack() => Goal[Joints.Whole].Turn += new Vector3(Ahead.Z, 0, Ahead.X) * 13;

    /// <summary>Makes a joint that has spun round go the short way to its goal, and not all the way back.</summary>
    void DropFullTurns(int joint)
    {
        var goal = Goal[joint].Turn.Y;
        ref var turn = ref toy.Posture[joint].Turn.Y;
        turn = goal + float.Ieee754Remainder(turn - goal, 360);
    }

    /// <summary>Makes a joint taller and thinner at the same volume, or with a negative amount lower and wider.</summary>
    internal void Stretch(int joint, float amount) => Goal[joint].Stretch += new Vector3(-0.5f, 1, -0.5f) * amount;

    /// <summary>Swings an arm from its rest, by degrees upward and forward.</summary>
    internal void Swing(int side, float up, float forward) => Goal[Joints.Arm(side)].Turn += new Vector3(0, -forward, up) * side;

    /// <summary>Places both feet for one moment of a stride. `turn` is that moment in radians; a stride is a full circle.</summary>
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

/// <summary>
/// The joints that toys have in common, so that one set of movements fits all. A toy leaves out those that it doesn't need.
/// </summary>
static class Joints
{
    public const int Whole = 0, Body = 3, Held = 6, Head = 7, Crest = 8, Eyes = 9, Cloth = 10;

    /// <summary>Side is -1 for left, 1 for right.</summary>
    public static int Foot(int side) => side < 0 ? 1 : 2;
    public static int Arm(int side) => side < 0 ? 4 : 5;
}
