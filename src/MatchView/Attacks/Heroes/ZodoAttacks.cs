using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Zodo swipes with a flame. For its ultimate it rides a comet.</summary>
sealed class ZodoAttacks() : HeroAttacks("Zodo")
{
    public override AttackLook[] Attacks { get; } =
    [
        Swing("ZODO_FLAME", Motif.Blaze, Fire, Embers(Fire)),

        // This skin's flames alternate between violet and blue.
        Swing("SKIN_ZODO_MIDNIGHT.ZODO_FLAME", Motif.Blaze, Violet, Embers(Violet)) with
        {
            LeftStart = Swing("", Motif.Blaze, Cobalt, Embers(Ice)).Start, Stock = 0,
        },
        Aura("ZODO_COMET", Fire.WithAlpha(0.3f), () => new Comet()) with { Impact = [Scatter(Motif.Flame, Fire, 4, 5), Bang(Fire, 0.65f)] },
    ];

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Fire, 0.2f), Gathering(Motif.Fireball, Fire, 6, 0.2f)),
        Start = new(Stain(Ink.WithAlpha(0.3f), 1, 2), Wave(Gold, 2), Puffs(Dust, 8, 6, 0.42f)),
        Perform = new(
            Wake(Motif.Splat, Cinder.WithAlpha(0.55f), 34, 0.75f) with { Form = ParticleForm.Stain, Life = 0.6f, Speed = 0 },
            Wake(Motif.Flame, Fire, 44, 0.55f) with { Life = (0.35f, 0.55f), Radius = (0, 0.7f), Height = 0.4f, Turn = (-12, 12) }),
        Finish = new(Puffs(Smoke, 7, 4.5f, 0.42f), Muzzle(Motif.Fireball, Fire, 6, 130) with { Form = ParticleForm.Streak }),
    };

    public override SampleShot Sample { get; } = new("ZODO_FLAME", 0.8f, 0, 2.2f);

    static Emitter Embers(Colour colour) => Scatter(Motif.Flame, colour, 3, 1.6f) with
    {
        Life = 0.3f,
        Spread = 90,
        Radius = 0.6f,
        Height = 0.3f,
        Rise = 0.5f,
        Gravity = 0,
        Size = 0.11f,
        Spin = 0,
    };

    /// <summary>The fire that Zodo rides. It lies on the floor, so that the rider stays in sight.</summary>
    sealed class Comet : Figure
    {
        public override void Draw(Sketch sketch)
        {
            var grown = Size * Paper.Popped(Age, 0, 0.14f);
            var flutter = 1 + 0.08f * MathF.Sin(Age * 45);
            sketch.Lay(Motif.Fireball, Node.Position - Node.Forward * grown * 1.2f, Node.Forward, grown * 1.9f / flutter, Fire,
                longer: 1.3f * flutter * flutter);
            sketch.AddLamp(Node.Position, 3, Fire);
        }
    }
}
