using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.MatchView.Emitters;

namespace Gorvash.MatchView;

/// What the foes' attacks look like. Whatever is about to hurt is a coral ring. All is made for a radius of 1.
static class FoeAttackLooks
{
    internal sealed record Look(string Id, Func<Component[]> Parts, params Emitter[] End)
    {
        public Node Visual()
        {
            var visual = new Node(Id) { new AttackViewData { ScaleMask = new Vector3(0.5f), EndParticles = Id + "_END" } };
            foreach (var part in Parts()) visual.Add(part);
            return visual;
        }
    }

    static readonly Colour Wax = Colour.Rgb(0xD98AC4), Clay = Colour.Rgb(0xD9743F), Poison = Colour.Rgb(0xA8CC32);

    public static readonly Look[] All =
    [
        new("DRIP_BURST", () => [new FuseView { Charge = Drip.Toy.Model }],
            Stain(Wax.WithAlpha(0.55f), 0.85f, 1.5f), Wave(Wax, 1.1f), Puffs(Wax, 7, 3.6f, 0.3f), Scatter(Motif.Drop, Wax, 12, 2.4f),
            Star(Coral, 0.6f) with { Height = 0.3f }),
        new("CROCK_SLAM", () => [new FuseView()],
            Stain(Ink.WithAlpha(0.35f), 0.75f, 2), Wave(Cream, 1.15f), Puffs(Dust, 10, 3.2f, 0.3f) with { Radius = 0.5f },
            Sparks(Gold, 7, 5), Star(Coral, 0.65f) with { Height = 0.2f }),
        new("LOBBER_POT", () => [new FuseView { Missile = Lobber.Pot, ReleaseHeight = 1.5f }],
            Wave(Cream, 1.1f), Puffs(Clay, 6, 3.4f, 0.32f), Shards(6, 2.4f), Star(Coral, 0.6f) with { Height = 0.3f }),
        new("KILN_COAL", () => [new FuseView { Missile = Kiln.Coal, ReleaseHeight = 2.9f }],
            Stain(Ink.WithAlpha(0.35f), 0.8f, 2.5f), Wave(Fire, 1.15f), Light(Fire, 2.4f, 0.4f), Puffs(Smoke, 6, 4, 0.34f),
            Scatter(Motif.Flame, Fire, 9, 2.2f) with { Size = (0.16f, 0.26f), Spin = 0 }, Star(Fire, 0.7f) with { Height = 0.3f }),
        new("PUFFCAP_CLOUD", Cloud, Puffs(Poison.WithAlpha(0.6f), 4, 1.5f, 0.25f)),
    ];

    public static IEnumerable<ParticleSetup> Effects() =>
        All.Select(look => new ParticleSetup(look.Id + "_END", () => new AttackEffectView(size => size.X / 2).With(look.End), 2));

    /// Thin enough to see who stands in it.
    static Component[] Cloud() =>
    [
        new FloorMarker { Edge = Coral.WithAlpha(0.8f), EdgeWidth = 0.06f, Fill = Poison.WithAlpha(0.42f), InnerStrength = 0.6f },
        new Particles(
            Puffs(Poison, 7, 3, 0.24f),
            Rising(Motif.Puff, Poison.WithAlpha(0.55f), 5, 0.24f) with { Radius = (0.2f, 0.8f), Height = 0.1f, Rise = 0.2f, Lift = 0 },
            Rising(Motif.Bubble, Violet, 4, 0.1f) with { Radius = (0, 0.85f), Height = 0.1f, Rise = 0.5f }) { PlaysAtOnce = true },
    ];
}
