using System.Numerics;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// The movements of the small foes. Nobody tells them how fast they go: they notice it themselves.
public sealed class FoePuppet : Puppet
{
    const string Speed = "Speed";
    const float StrideLength = 1.15f, RiseSeconds = 0.45f;

    static readonly Curve Rise = new((0, -0.95f), (0.55f, 0.25f), (0.8f, -0.1f), (1, 0));

    Vector3? _lastPlace;

    /// One without legs hops.
    public FoePuppet(ModelRenderer toy, bool hops) : base(toy)
    {
        var layer = Animator.AddLayer("Base");
        layer.State("Rise", new Clip("Rise", RiseSeconds,
            t => Goal[Joints.Whole].Stretch += new Vector3(0.8f, 1, 0.8f) * Rise.Evaluate(t / RiseSeconds)));
        layer.State("Idle", new Clip("Idle", 1.3f, t => Idle(t / 1.3f * MathF.Tau + Phase), loop: true));
        layer.State("Run", new Clip("Run", StrideLength, hops ? Hop : Totter, loop: true)).SpeedParameter = Speed;
        layer.AtEnd("Rise", "Idle");
        layer.Transition("Idle", "Run", a => a.GetFloat(Speed) > 0.3f);
        layer.Transition("Run", "Idle", a => a.GetFloat(Speed) < 0.15f);
        toy.Posture[Joints.Whole].Stretch = new Vector3(Rise.Evaluate(0));
    }

    void Idle(float turn)
    {
        Stretch(Joints.Whole, 0.045f * MathF.Sin(turn));
        Goal[Joints.Head].Turn.Z += 6 * MathF.Cos(turn);
        foreach (int side in Sums.Sides) Swing(side, 9 * MathF.Sin(turn + side), 0);
    }

    void Totter(float distance)
    {
        float turn = distance / StrideLength * MathF.Tau + Phase, step = MathF.Sin(turn);
        Stride(turn, 0.2f);
        Goal[Joints.Whole].Move.Y += 0.06f * MathF.Abs(step);
        Goal[Joints.Body].Turn += new Vector3(6, 0, 7 * step);
        Goal[Joints.Head].Turn += new Vector3(-6, 0, 11 * MathF.Sin(turn - 1));
        foreach (int side in Sums.Sides) Swing(side, 34 + 16 * step * side, 24);
    }

    void Hop(float distance)
    {
        float high = MathF.Abs(MathF.Sin(distance / StrideLength * MathF.PI + Phase));
        Goal[Joints.Whole].Move.Y += 0.42f * MathF.Max(0, high - 0.3f);
        Stretch(Joints.Whole, 0.42f * (MathF.Min(high, 0.75f) - 0.5f));
    }

    protected override void Embellish(float seconds)
    {
        LeanBack();
        var place = Node.Position;
        if (_lastPlace is { } last && seconds > 0)
        {
            float speed = MathF.Min(Vector3.Distance(place, last) / seconds, 6);
            Animator.SetFloat(Speed, float.Lerp(Animator.GetFloat(Speed), speed, MathF.Min(1, seconds * 12)));
        }
        _lastPlace = place;
    }
}
