using System.Numerics;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Animates a foe's toy. It finds out by itself how fast the foe moves.</summary>
public sealed class FoePuppet : Puppet
{
    const string Speed = "Speed";
    const float ArrivalSeconds = 0.5f, FlinchSeconds = 0.22f, StrikeSeconds = 0.45f;

    /// <summary>How long a slam takes. The fists hit the floor after 0.85 seconds, when the attack's fuse has burnt down.</summary>
    const float SlamSeconds = 1.2f;

    static readonly Curve Grow = new((0, -0.95f), (0.55f, 0.25f), (0.8f, -0.1f), (1, 0));
    static readonly Curve Fall = new((0, 4), (0.3f, 2.6f), (0.55f, 0), (1, 0));
    static readonly Curve Landing = new((0, 0.3f), (0.5f, 0.3f), (0.62f, -0.45f), (0.85f, 0.1f), (1, 0));
    static readonly Curve Snap = new((0, 0), (0.15f, 1), (0.45f, 0.8f), (1, 0));

    /// <summary>The swing of a slam: back to -1, then forward to 1.</summary>
    static readonly Curve WindUp = new((0, 0), (0.3f, -0.85f), (0.62f, -1), (0.7f, 1), (0.85f, 0.9f), (1, 0));

    readonly ModelRenderer _toy;
    readonly FoeToy _foe;
    readonly Gait _gait;
    Vector3? _lastPlace;
    float _age, _sinceStrike, _sinceHit;

    public FoePuppet(ModelRenderer toy, FoeToy foe) : base(toy)
    {
        _toy = toy;
        _foe = foe;
        _gait = foe.Gait;

        var layer = Animator.AddLayer("Base");
        layer.State("Idle", new Clip(1.3f, t => Idle(t / 1.3f * MathF.Tau + Phase), loop: true));
        layer.State("Run", new Clip(_gait.Stride, Walk, loop: true)).SpeedParameter = Speed;
        layer.Transition("Idle", "Run", a => a.GetFloat(Speed) > 0.3f);
        layer.Transition("Run", "Idle", a => a.GetFloat(Speed) < 0.15f);
    }

    /// <summary>Makes the foe walk on the spot at this speed, for pictures. If null, the foe's real speed counts.</summary>
    public float? Treadmill { get; set; }

    /// <summary>Starts the foe's entrance whenever the toy is shown, also when it comes from a pool.</summary>
    protected override void OnEnabled()
    {
        _lastPlace = null;
        _age = 0;
        _sinceStrike = _sinceHit = float.PositiveInfinity;
        Animator.Speed = 1;
        _toy.Posture.Rest();
        _toy.Posture[Joints.Whole].Stretch = new Vector3(Grow.Evaluate(0));
        if (_foe.Entrance == Entrance.FromAbove) _toy.Posture[Joints.Whole].Move.Y = Fall.Evaluate(0);
    }

    public void Attack() => _sinceStrike = 0;

    /// <summary>
    /// Plays the foe's attack when it has hurt a hero by touching. A slam isn't played, since it belongs
    /// to attacks that are announced on the floor.
    /// </summary>
    public void Touch()
    {
        if (_foe.Strike != Strike.Slam && _sinceStrike >= SecondsOfStrike) Attack();
    }

    public void Flinch() => _sinceHit = 0;

    float SecondsOfStrike => _foe.Strike == Strike.Slam ? SlamSeconds : StrikeSeconds;

    protected override void Embellish(float seconds)
    {
        LeanBack();
        NoticeSpeed(seconds);
        _age += seconds;
        _sinceStrike += seconds;
        _sinceHit += seconds;

        if (_gait.Hover > 0) Float(_age + Phase);
        if (_age < ArrivalSeconds) Arrive(_age / ArrivalSeconds);
        if (_sinceStrike < SecondsOfStrike) Deal(_sinceStrike / SecondsOfStrike);
        if (_sinceHit < FlinchSeconds) Recoil(Snap.Evaluate(_sinceHit / FlinchSeconds));
    }

    void NoticeSpeed(float seconds)
    {
        var place = Node.Position;
        if (_lastPlace is { } last && seconds > 0)
        {
            float speed = Treadmill ?? MathF.Min(Vector3.Distance(place, last) / seconds, 6);
            Animator.SetFloat(Speed, float.Lerp(Animator.GetFloat(Speed), speed, MathF.Min(1, seconds * 12)));
        }
        _lastPlace = place;
    }

    void Idle(float turn)
    {
        Stretch(Joints.Whole, 0.045f * MathF.Sin(turn));
        Goal[Joints.Head].Turn.Z += 6 * MathF.Cos(turn);
        foreach (int side in Sums.Sides) Swing(side, 9 * MathF.Sin(turn + side), 0);
    }

    void Walk(float distance)
    {
        float turn = distance / _gait.Stride * MathF.Tau + Phase, step = MathF.Sin(turn), high = MathF.Abs(step);
        Stride(turn, _gait.Step);
        Stretch(Joints.Whole, _gait.Squash * (MathF.Min(high, 0.75f) - 0.5f));
        Goal[Joints.Whole].Move.Y += _gait.Bounce * MathF.Max(0, high - 0.3f) / 0.7f;
        Goal[Joints.Whole].Turn += new Vector3(0, _gait.Twist * step, _gait.Roll * step);
        Goal[Joints.Body].Turn.X += _gait.Lean;
        Goal[Joints.Head].Turn += new Vector3(-_gait.Lean, 0, _gait.Wobble * MathF.Sin(turn - 1));
        Goal[Joints.Crest].Turn += new Vector3(-2 * _gait.Lean, 0, _gait.Wobble * MathF.Sin(turn - 2));
        foreach (int side in Sums.Sides) Swing(side, _gait.ArmsUp, _gait.ArmSwing * step * side);
    }

    /// <summary>Makes the toy float while what it holds circles around it.</summary>
    void Float(float time)
    {
        Goal[Joints.Whole].Move.Y += _gait.Hover + 0.08f * MathF.Sin(time * 3);
        Goal[Joints.Held].Turn.Y += time * 130;
    }

    void Arrive(float share)
    {
        if (_foe.Entrance == Entrance.FromAbove)
        {
            Goal[Joints.Whole].Move.Y += Fall.Evaluate(share);
            Stretch(Joints.Whole, Landing.Evaluate(share));
            return;
        }

        Goal[Joints.Whole].Stretch += new Vector3(0.8f, 1, 0.8f) * Grow.Evaluate(share);
        if (_foe.Entrance == Entrance.Whirling) Goal[Joints.Whole].Turn.Y += 720 * (1 - share) * (1 - share);
    }

    void Deal(float share)
    {
        float snap = Snap.Evaluate(share);
        switch (_foe.Strike)
        {
            case Strike.Lunge:
                Goal[Joints.Whole].Move += new Vector3(0, 0.15f, 0.35f) * snap;
                Goal[Joints.Whole].Turn.X += 24 * snap;
                break;
            case Strike.Club:
                Goal[Joints.Whole].Move.Z += 0.2f * snap;
                Goal[Joints.Body].Turn += new Vector3(22, -30, 0) * snap;
                Goal[Joints.Arm(1)].Turn.X += 85 * snap;
                break;
            case Strike.Thrust:
                Goal[Joints.Whole].Turn.Y -= 25 * snap;
                Goal[Joints.Arm(1)].Move.Z += 0.5f * snap;
                break;
            case Strike.Throw:
                Stretch(Joints.Whole, 0.15f * snap);
                Goal[Joints.Body].Turn.X += 20 * snap;
                Goal[Joints.Arm(1)].Turn.X += 95 * snap;
                break;
            case Strike.Slam:
                float swing = WindUp.Evaluate(share);
                Stretch(Joints.Whole, -0.16f * swing);
                Goal[Joints.Body].Turn.X += 24 * swing;
                foreach (int side in Sums.Sides) Swing(side, 125 * MathF.Max(0, -swing), 65 * MathF.Max(0, swing));
                break;
            case Strike.Puff:
                Stretch(Joints.Whole, -0.22f * snap);
                Goal[Joints.Head].Stretch += new Vector3(0.22f, 0.1f, 0.22f) * snap;
                break;
        }
    }

    /// <summary>Throws the toy back after a hit. Large foes hardly move.</summary>
    void Recoil(float amount)
    {
        amount /= MathF.Max(1, _foe.Height * _foe.Height / 1.5f);
        Stretch(Joints.Whole, -0.22f * amount);
        Goal[Joints.Whole].Turn.X -= 16 * amount;
        Goal[Joints.Head].Turn.X -= 14 * amount;
    }
}
