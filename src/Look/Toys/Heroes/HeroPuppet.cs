using System.Numerics;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>How a hero's body moves in its basic attack.</summary>
public enum Blow { Sweep, Throw, Punch, Recoil }

/// <summary>Animates a hero's toy. The legs and the mood are one layer of the animator; the arms are another, and so is pain.</summary>
public sealed partial class HeroPuppet : Puppet
{
    public const string Speed = "Speed", Attack = "Attack", LeftAttack = "IsLeftAttack", Hit = "Hit";
    public const string Definitive = "Definitive", InDefinitive = "IsDefinitiveTriggered", Defeated = "Defeated", Cheering = "Cheering";

    const float IdleSeconds = 2.4f, CheerSeconds = 0.8f, BlowSeconds = 0.36f;

    /// <summary>The distance that a hero covers in one full stride.</summary>
    const float StrideLength = 2.1f;

    static readonly Curve Strike = new((0, -0.4f), (0.16f, 1), (0.45f, 0.85f), (1, 0));
    static readonly Curve Flinch = new((0, 1), (0.3f, 0.8f), (0.65f, -0.25f), (1, 0));
    static readonly Curve Hop = new((0, 0), (0.18f, 0), (0.5f, 1), (0.84f, 0), (1, 0));
    static readonly Curve HopStretch =
        new((0, -0.08f), (0.12f, -0.16f), (0.3f, 0.14f), (0.55f, 0), (0.8f, 0.05f), (0.9f, -0.14f), (1, -0.08f));
    static readonly Curve Fall = new((0, 0), (0.2f, -0.25f), (0.55f, 1.08f), (0.75f, 0.94f), (1, 1));

    readonly HeroToy _hero;
    Vector3 _crest, _crestSpeed;

    public HeroPuppet(ModelRenderer toy, HeroToy hero) : base(toy)
    {
        _hero = hero;

        var mood = Animator.AddLayer("Mood");
        mood.State("Idle", new Clip(IdleSeconds, Idle, loop: true));
        mood.State("Run", new Clip(StrideLength, Run, loop: true)).SpeedParameter = Speed;
        mood.State("Cheer", new Clip(CheerSeconds, Cheer, loop: true));
        mood.State("Defeat", new Clip(0.8f, t => Slump(Fall.Evaluate(t / 0.8f))));
        mood.OnTrigger(null, "Defeat", Defeated);
        mood.Transition(null, "Cheer", a => a.GetBool(Cheering));
        mood.Transition("Cheer", "Idle", a => !a.GetBool(Cheering));
        mood.Transition("Idle", "Run", a => a.GetFloat(Speed) > 0.1f);
        mood.Transition("Run", "Idle", a => a.GetFloat(Speed) <= 0.1f);

        var arms = Animator.AddLayer("Arms");
        arms.State("Rest");
        arms.State("Attack", new Clip(BlowSeconds, t => Deal(Strike.Evaluate(t / BlowSeconds))));
        arms.State("Definitive", new Clip(0.5f, t => Unleash(MathF.Sin(t / 0.5f * MathF.PI))));
        arms.OnTrigger(null, "Definitive", Definitive);
        arms.OnTrigger(null, "Attack", Attack);
        arms.AtEnd("Attack", "Rest");
        arms.AtEnd("Definitive", "Rest");

        var pain = Animator.AddLayer("Pain");
        pain.State("Well");
        pain.State("Hit", new Clip(0.28f, t => Wince(Flinch.Evaluate(t / 0.28f))));
        pain.OnTrigger(null, "Hit", Hit);
        pain.AtEnd("Hit", "Well");
    }

    /// <summary>True in a match: the hero lifts its face to the camera, which would otherwise see only hats.</summary>
    public bool LooksUp { get; init; }

    /// <summary>Seconds since the toy was created, at the animator's speed.</summary>
    internal float Time { get; private set; }

    void Idle(float seconds)
    {
        float turn = seconds / IdleSeconds * MathF.Tau + Phase, breath = MathF.Sin(turn * 2);
        Stretch(Joints.Body, 0.022f * breath);
        Goal[Joints.Body].Turn.Z += 1.5f * MathF.Sin(turn);
        Goal[Joints.Head].Turn += new Vector3(1.5f * MathF.Sin(turn * 2 - 1), 5 * MathF.Sin(turn + 1), -2.5f * MathF.Sin(turn - 0.6f));
        foreach (int side in Sums.Sides) Swing(side, 4 * MathF.Sin(turn * 2 - 0.8f), 0);
    }

    void Run(float distance)
    {
        float turn = distance / StrideLength * MathF.Tau, step = MathF.Sin(turn), up = MathF.Abs(step);
        Stride(turn, 0.3f);
        Goal[Joints.Whole].Move.Y += 0.11f * up;
        Stretch(Joints.Whole, 0.11f * (up - 0.6f));
        Goal[Joints.Body].Turn += new Vector3(11, 9 * step, 3 * MathF.Cos(turn));
        Goal[Joints.Head].Turn += new Vector3(-9, -8 * step, 0);
        Goal[Joints.Cloth].Turn += new Vector3(24 + 8 * up, _hero.Blow == Blow.Punch ? -55 : 0, 0);
        foreach (int side in Sums.Sides) Swing(side, 6, -36 * step * side);
    }

    void Cheer(float seconds)
    {
        float t = seconds / CheerSeconds, high = Hop.Evaluate(t);

        // Tall heroes move less, or they would leave their portraits.
        float room = Math.Clamp((2.5f - _hero.Height) * 2, 0.3f, 1), stretch = HopStretch.Evaluate(t) * 0.55f;
        Goal[Joints.Whole].Move.Y += 0.2f * room * high;
        Stretch(Joints.Whole, stretch > 0 ? stretch * room : stretch);
        Goal[Joints.Head].Turn += new Vector3(-3 - 6 * high, 0, 4 * MathF.Sin(t * MathF.Tau));
        foreach (int side in Sums.Sides)
        {
            Reach(side, 24 + 16 * high, 0.13f);
            Goal[Joints.Foot(side)].Turn += new Vector3(18, 0, side * 10) * high;
        }
    }

    /// <summary>Makes the hero sit down and hang its head.</summary>
    void Slump(float share)
    {
        Goal[Joints.Body].Move.Y -= _hero.Seat * share;
        Goal[Joints.Body].Turn.X -= 4 * share;
        Goal[Joints.Head].Turn += new Vector3(6, 0, 14) * share;
        Goal[Joints.Crest].Turn.X += 16 * share;
        Shut(0.75f * share);
        foreach (int side in Sums.Sides)
        {
            Swing(side, (-42 - _hero.Rest.Raised(side)) * share, 0);
            Goal[Joints.Foot(side)].Move += new Vector3(side * 0.1f, 0.08f, 0.36f) * share;
            Goal[Joints.Foot(side)].Turn += new Vector3(-60, side * 18, 0) * share;
        }
    }

    void Deal(float force)
    {
        int side = _hero.Blow == Blow.Punch && Animator.GetBool(LeftAttack) ? -1 : 1;
        Stretch(Joints.Whole, -0.07f * force);
        if (_hero.Blow == Blow.Recoil)
        {
            Goal[Joints.Body].Turn.X -= 9 * force;
            Goal[Joints.Head].Move.Z -= 0.1f * force;
            Goal[Joints.Crest].Stretch += new Vector3(0.16f * force);
            foreach (int each in Sums.Sides) Swing(each, 30 * force, 10 * force);
            return;
        }

        Goal[Joints.Body].Turn += new Vector3(_hero.Blow == Blow.Throw ? 14 : 7, -26 * side, 0) * force;
        Goal[Joints.Head].Turn += new Vector3(-6, 20 * side, 0) * force;
        Swing(side, (_hero.Blow == Blow.Throw ? 20 : -_hero.Rest.Raised(side)) * force, 48 * force);
        Swing(-side, 12 * force, -24 * force);
        Goal[Joints.Arm(side)].Move.Z += (_hero.Blow == Blow.Punch ? 0.42f : 0.16f) * force;
        if (_hero.Blow == Blow.Sweep) Goal[Joints.Held].Turn += new Vector3(70, 60, 0) * force;
        if (_hero.Blow == Blow.Throw) Goal[Joints.Held].Stretch -= new Vector3(Sums.Smooth(0, 0.6f, force));
    }

    void Unleash(float force)
    {
        Goal[Joints.Head].Turn.X -= 14 * force;
        foreach (int side in Sums.Sides) Swing(side, (45 - _hero.Rest.Raised(side)) * force, 0);
    }

    void Wince(float force)
    {
        Stretch(Joints.Whole, -0.15f * force);
        Goal[Joints.Body].Turn.X -= 10 * force;
        Goal[Joints.Head].Turn.X -= 8 * force;
        Shut(0.8f * force);
    }

    /// <summary>Holds an arm `degrees` above the shoulder, and stretches it by `farther`.</summary>
    void Reach(int side, float degrees, float farther)
    {
        Swing(side, degrees - _hero.Rest.Raised(side), 0);
        Goal[Joints.Arm(side)].Move += new Vector3(side, 0.4f, 0) * farther;
    }

    /// <summary>Closes the eyes by a share. Narrow eyes move forward a little, or they would sink into the round head.</summary>
    void Shut(float share)
    {
        ref var eyes = ref Goal[Joints.Eyes];
        eyes.Stretch.Y = MathF.Min(eyes.Stretch.Y, -share);
        eyes.Move.Z = -0.035f * eyes.Stretch.Y;
    }

    protected override void Embellish(float seconds)
    {
        Time += seconds;
        if ((Time + Phase) % 3.7f > 3.58f) Shut(0.95f);
        ShowUltimate();

        var ahead = Ahead;
        if (LooksUp)
        {
            LeanBack();
            Goal[Joints.Head].Turn += new Vector3(-3 + (ahead.Z > 0 ? 16 : 4) * ahead.Z, 22 * ahead.X, 0);
        }

        // What is held stays upright while the arm goes up.
        Goal[Joints.Held].Turn.Z -= Goal[Joints.Arm(_hero.HoldingSide)].Turn.Z;
        SwingCrest(seconds);
    }

    /// <summary>Swings the headdress as if it hung on a spring, so that it lags behind the body.</summary>
    void SwingCrest(float seconds)
    {
        var moved = Goal[Joints.Body].Turn + Goal[Joints.Head].Turn;
        var pull = new Vector3(-Goal[Joints.Body].Turn.X - Goal[Joints.Whole].Move.Y * 70, 0, -moved.Z * 1.5f);
        _crestSpeed.Z += Turned * 1.6f;

        seconds = MathF.Min(seconds, 0.04f);
        _crestSpeed += ((pull - _crest) * 170 - _crestSpeed * 9) * seconds;
        _crest = Vector3.Clamp(_crest + _crestSpeed * seconds, new Vector3(-20), new Vector3(20));
        Goal[Joints.Crest].Turn += _crest * _hero.Floppiness;
    }
}
