using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// Attacks move on the floor. This raises the visual above it, according to how far the attack has travelled.
abstract class AttackViewVerticalController : Component
{
    Vector2 _start, _final;

    public bool ShouldAnimate { get; init; }
    public bool IsAnimating { get; private set; }

    /// From 0 at the start to 1 at the target.
    public float Travelled { get; private set; }

    public void Begin(Vector2 from, Vector2 to)
    {
        _start = from;
        _final = to;
        IsAnimating = ShouldAnimate;
        SetPosition(0);
    }

    public void Redirect(Vector2 to) => (_final, IsAnimating) = (to, ShouldAnimate);

    public void Tick()
    {
        if (!IsAnimating) return;
        float whole = Vector2.Distance(_start, _final), left = Vector2.Distance(new Vector2(Node.Position.X, Node.Position.Z), _final);
        SetPosition(whole == 0 ? 0 : Math.Clamp(1 - left / whole, 0, 1));
        IsAnimating = Travelled < 1;
    }

    protected abstract float CalculateNewY(float travelled);

    /// A larger attack flies no higher.
    internal void SetPosition(float travelled)
    {
        float height = CalculateNewY(Travelled = travelled) / (Node.Parent?.LocalScale.Y ?? 1);
        Node.LocalPosition = new Vector3(0, float.IsFinite(height) ? height : 0, 0);
    }
}

sealed class CurvedAttackViewVerticalController(Curve curve) : AttackViewVerticalController
{
    protected override float CalculateNewY(float travelled) => curve.Evaluate(travelled);
}

sealed class LinealAttackViewVerticalController(float value) : AttackViewVerticalController
{
    protected override float CalculateNewY(float travelled) => value;
}
