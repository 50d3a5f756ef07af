using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// The ring in which something lobbed will land. It fills up as that comes nearer.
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
