using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Attacks move on the floor. This raises the visual above it, according to how far the attack has travelled.</summary>
abstract class AttackViewVerticalController : Component
{
    Vector2 _start, _final;

    public bool ShouldAnimate { get; init; }
    public bool IsAnimating { get; private set; }

    /// <summary>Share of the way that the attack has covered, from 0 at the start to 1 at the target.</summary>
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

    /// <summary>Sets the visual's height. Compensates for the parent's scale, so that a larger attack flies no higher.</summary>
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

/// <summary>The ring on the floor in which a lobbed attack will land. It fills up as the attack comes nearer.</summary>
sealed class LandingMark(AttackViewVerticalController flight) : Visual
{
    float _radius;

    public Colour Colour { get; set; }
    public Vector3 Place { get; private set; }

    public void Show(Vector2 point, float reach) => (Place, _radius) = (new Vector3(point.X, 0, point.Y), reach);

    public override void Draw(Sketch sketch)
    {
        if (_radius <= 0) return;
        Lay(Motif.Disc, _radius, 0.2f);
        Lay(Motif.Disc, _radius * flight.Travelled, 0.35f);
        Lay(Motif.Ring, _radius, 1);

        void Lay(Motif motif, float size, float strength) =>
            sketch.Marks.Add(motif, Place, Vector3.UnitX * size, Vector3.UnitZ * size, Colour.WithAlpha(strength));
    }

    protected override void OnDisabled() => _radius = 0;
}
