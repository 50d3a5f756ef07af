using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Vozi throws striped balls. Its ultimate is a leap, with confetti where it lands.</summary>
sealed class VoziAttacks() : HeroAttacks("Vozi")
{
    static readonly Model Ball = new(model =>
    {
        using var larger = model.At(0, 0, 0, size: 1.35f);
        for (int slice = 0; slice < 6; slice++)
        {
            // Each stripe is a ball of its own that bulges out of the others.
            var (sin, cos) = MathF.SinCos(slice * MathF.Tau / 6);
            model.Add(Make.Ball(0.24f, 10, 7).Move(0, sin * 0.05f, cos * 0.05f).Paint(slice % 2 == 0 ? "#FF7DB4" : "#FFF0DC", 0.4f)
                .Look(1, 0.8f));
        }
        model.Add(Make.Tube(6, 1, (-0.2f, 0, 0, 0.075f), (0.2f, 0, 0, 0.075f)).Paint("#FFC940", 0.4f));
    });

    public override AttackLook[] Attacks { get; } =
    [
        PaperShot("VOZI_BALL", 0.3f, Pink, () => Solid(Ball, new(720, 0, 0)), Scatter(Motif.Twinkle, Gold, 3, 4)),
        new("VOZI_STOMP", AttackLook.Unseen) { Impact = [Bang(Pink, 0.6f)], Stock = 1 },
    ];

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Pink, 0.18f)),
        Start = new(Puffs(Dust, 7, 2.2f, 0.2f) with { Height = 0.1f }),
        Perform = new(Wake(Motif.Twinkle, Gold, 26, 0.26f) with { Height = (1, 2.4f), Radius = (0, 0.5f), Gravity = 6 }),
        Finish = new(
            Floored(Motif.Bang, Pink, 1.15f, 0.5f), Wave(Cream, 1.15f), Light(Pink, 2.4f, 0.4f),
            Puffs(Dust, 9, 1.6f, 0.15f) with { Radius = 0.8f, Height = 0.05f, Lift = 0 },
            Confetti(Pink), Confetti(Sky), Confetti(Cream),
            Scatter(Motif.Twinkle, Gold, 6, 2) with { Radius = 0.7f, Rise = (2, 3), Size = (0.12f, 0.16f) }),
    };

    public override SampleShot Sample { get; } = new("VOZI_BALL", 0.3f, 9, 5);

    public override Model[] Models => [Ball];

    static Emitter Confetti(Colour colour) => Scatter(Motif.Scrap, colour, 8, 2.6f) with
    {
        Life = (0.7f, 1),
        Radius = 0.6f,
        Rise = (2.5f, 4.5f),
        Drag = 2,
        Gravity = 10,
        Size = (0.06f, 0.09f),
    };
}
