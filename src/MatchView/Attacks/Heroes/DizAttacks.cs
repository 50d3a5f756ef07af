using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Diz throws feathers. For its ultimate it opens its tail behind it, and they all fly at once.</summary>
sealed class DizAttacks() : HeroAttacks("Diz")
{
    public override AttackLook[] Attacks { get; } =
    [
        PaperShot("DIZ_FEATHER", 0.26f, Teal, () => Feather(0.72f, Teal, Gold), Scatter(Motif.Feather, Teal, 2, 3) with { Size = 0.22f }),
        PaperShot("DIZ_PLUME", 0.26f, Gold, () => Feather(0.76f, Gold, Teal), Scatter(Motif.Feather, Gold, 1, 4) with { Size = 0.26f }) with
        {
            Start = null, Stock = 10,
        },

        // This skin throws petals, which scatter seeds where they hit, and start with a glitter during the ultimate.
        PaperShot("SKIN_DIZ_SUNFLOWER.DIZ_FEATHER", 0.26f, Gold, () => Feather(0.74f, Gold, Seed), Scatter(Motif.Bead, Seed, 5, 4)) with
        {
            UltimateStart = [Muzzle(Motif.Twinkle, Gold, 4, 50)], Stock = 0,
        },
        PaperShot("SKIN_DIZ_SUNFLOWER.DIZ_PLUME", 0.26f, Fire, () => Feather(0.78f, Fire, Seed), Scatter(Motif.Bead, Seed, 3, 4)) with
        {
            Start = null, Stock = 0,
        },
    ];

    static Colour Seed => Colour.Rgb(0x6B3A1E);

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Gold, 0.34f)) { Figure = () => new PeacockTail() },
        Start = new(Light(Gold, 4), Muzzle(Motif.Twinkle, Gold, 7, 70)),
        Perform = new(Circling(Motif.Feather, Gold, 0.5f) with { Burst = 4, Size = 0.3f, Orbit = 260, Lift = 0 }),
    };

    public override SampleShot Sample { get; } = new("DIZ_FEATHER", 0.25f, 11, 5);

    static Node Feather(float size, Colour vane, Colour eye) =>
        Head(new(Motif.Feather, size, vane) { Behind = size * 0.4f, Inlay = (Motif.FeatherEye, size, eye, size * 0.4f) });

    /// <summary>Diz's tail, which opens behind it during the wind-up and is gone when the feathers fly.</summary>
    sealed class PeacockTail : Figure
    {
        const int FeathersASide = 4;

        public override void Draw(Sketch sketch)
        {
            var open = Paper.Popped(Age, 0, 0.2f);
            var root = Node.Position + Vector3.UnitY * 1.1f;
            for (var step = FeathersASide; step >= 0; step--)
                foreach (var side in Sums.Sides)
                {
                    var (sin, cos) = MathF.SinCos(side * step * 0.36f * open);
                    var way = sketch.Lens.Right * sin + sketch.Lens.Up * cos;
                    var at = root + way * 1.25f * open;
                    sketch.Point(Motif.Feather, at, way, 0.75f * open, Gold, lift: -0.7f, longer: 1.15f);
                    sketch.Point(Motif.FeatherEye, at, way, 0.75f * open, Teal, lift: -0.7f, longer: 1.15f);
                }
        }
    }
}
