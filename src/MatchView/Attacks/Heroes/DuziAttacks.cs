using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Duzi spits embers in two lanes. Its ultimate is a wedge of slag, blown out under full steam.</summary>
sealed class DuziAttacks() : HeroAttacks("Duzi")
{
    public override AttackLook[] Attacks { get; } =
    [
        PaperShot("DUZI_EMBER", 0.42f, Fire, () => Fireball(0.76f, Fire), Scatter(Motif.Flame, Fire, 3, 3),
            Wake(Motif.Puff, Smoke, 12, 0.22f)),
        PaperShot("DUZI_SLAG", 0.42f, Fire, Slag, Scatter(Motif.Scrap, Gold, 5, 4), Wake(Motif.Puff, Smoke, 14, 0.34f)) with
        {
            Start = null, Stock = 5,
        },
    ];

    public override TechniqueLook Basic { get; } = new()
    {
        Perform = new(Puffs(Smoke, 2, 1, 0.26f) with { Height = 2.3f, Radius = 0.4f, Rise = (1.5f, 2.5f) }),
    };

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Fire, 0.45f), Gathering(Motif.Fireball, Fire, 6, 0.4f), Steam(22, 0.4f)),
        Start = new(Light(Fire, 5), Muzzle(Motif.Puff, Cream, 9, 170) with { Size = (0.35f, 0.55f), Height = 0.3f }, Steam(40, 0.25f)),
    };

    public override SampleShot Sample { get; } = new("DUZI_EMBER", 0.35f, 8, 5);

    static Node Slag() => Fireball(0.95f, Colour.Rgb(0xF2452F), (Motif.Shot, 0.36f, Colour.Rgb(0x3E4C8F), 0));

    static Emitter Steam(float rate, float seconds) => Puffs(Cream, 0, 1.5f, 0.38f) with
    {
        Rate = rate,
        Duration = seconds,
        Radius = 0.5f,
        Height = 2.5f,
        Rise = (4, 7),
        Lift = -0.5f,
    };
}
