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

    /// <summary>
    /// The speed at which the toy turns round, in degrees per second, if it has far to turn. So a fighter that turns round at once is seen
    /// turning, also on a slow screen.
    /// </summary>
    const float FastestTurn = 1800;

    [Inject] readonly Random _chance = null!;
    float? _phase;

    /// <summary>The yaw at which the toy is seen. Null until its first picture, which shows it as its node faces.</summary>
    float? _yaw;

    /// <summary>Degrees that the toy still has to turn to face as its node does.</summary>
    float _behind;

    /// <summary>The toy's own offset in radians, so that toys don't breathe in step.</summary>
    protected float Phase => _phase ??= _chance.NextSingle() * MathF.Tau;

    internal Posture Goal { get; } = new();

    public Animator Animator { get; } = new();

    /// <summary>
    /// The direction in which the toy is seen facing, with left and right exchanged, as the joints have them. For turning joints towards
    /// something in the world.
    /// </summary>
    protected Vector3 Ahead { get; private set; }

    /// <summary>By how many degrees `Ahead` has turned since the last picture.</summary>
    protected float Turned { get; private set; }

    protected override void OnLateUpdate()
    {
        var seconds = Clock.Delta * Animator.Speed;
        var share = 1 - MathF.Exp(-Briskness * seconds);

        // The clips move the toy as if it had already turned round.
        toy.Posture[Joints.Whole].Turn.Y -= _behind;
        TurnRound(share, FastestTurn * seconds);
        Embellish(seconds);
        DropFullTurns(Joints.Whole);
        DropFullTurns(Joints.Body);
        toy.Posture.Approach(Goal, share);
        toy.Posture[Joints.Whole].Turn.Y += _behind;
        Goal.Rest();
    }

    protected override void OnDisabled()
    {
        toy.Posture[Joints.Whole].Turn.Y -= _behind;
        _behind = 0;
        _yaw = null;
    }

    /// <summary>Turns the toy by a share of the way to where its node faces, but by no more than `most` degrees.</summary>
    void TurnRound(float share, float most)
    {
        var yaw = MathF.Atan2(Node.Forward.X, Node.Forward.Z) / Sums.Degree;
        var way = float.Ieee754Remainder(yaw - (_yaw ?? yaw), 360);
        var turn = Math.Clamp(way * share, -most, most);
        _behind = way - turn;
        _yaw = yaw - _behind;

        var (x, z) = MathF.SinCos(_yaw.Value * Sums.Degree);
        Ahead = new Vector3(-x, 0, z);
        Turned = -turn;
    }

    /// <summary>Adds movements that no clip has. `seconds` is the time since the last picture, at the animator's speed.</summary>
    protected abstract void Embellish(float seconds);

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
