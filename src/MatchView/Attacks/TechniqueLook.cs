using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.Look.Emitters;

namespace Gorvash.MatchView;

/// What shows on a hero as it uses a technique. What the technique puts into the arena is in `AttackLooks`.
static class TechniqueLooks
{
    /// An ultimate's lasting effect must have something endless in it: the listener ends it.
    sealed record Look(string Id)
    {
        public Effect? Trigger { get; init; }
        public Effect? Perform { get; init; }
        public Effect? Start { get; init; }
        public Effect? Finish { get; init; }
        public float StartShake { get; init; }
        public float FinishShake { get; init; }
    }

    sealed record Effect(params Emitter[] Emitters)
    {
        public Func<Figure>? Figure { get; init; }

        public Node Build()
        {
            var node = new ParticleEffectView().With(Emitters);
            if (Figure is not null) node.Add(Figure());
            return node;
        }
    }

    static readonly Look[] All =
    [
        new("AUTO_DUZI") { Perform = new(Puffs(Smoke, 2, 1, 0.26f) with { Height = 2.3f, Radius = 0.4f, Rise = (1.5f, 2.5f) }) },
        new("AUTO_VEZEVIR") { Trigger = new(Gathering(Motif.Twinkle, Lime, 3, 0.25f) with { Size = 0.16f }) },
        new("AUTO_RIDADEZ") { Trigger = new(Gathering(Motif.Flake, Ice, 3, 0.22f) with { Size = 0.17f }) },

        new("DEFINITIVE_DIZ")
        {
            Trigger = new(Closing(Gold, 0.34f)) { Figure = () => new PeacockTail() },
            Start = new(Light(Gold, 4), Muzzle(Motif.Twinkle, Gold, 7, 70)),
            Perform = new(Circling(Motif.Feather, Gold, 0.5f) with { Burst = 4, Size = 0.3f, Orbit = 260, Lift = 0 }),
            StartShake = 0.4f,
        },
        new("DEFINITIVE_DUZI")
        {
            Trigger = new(Closing(Fire, 0.45f), Gathering(Motif.Fireball, Fire, 6, 0.4f), Steam(22, 0.4f)),
            Start = new(Light(Fire, 5), Muzzle(Motif.Puff, Cream, 9, 170) with { Size = (0.35f, 0.55f), Height = 0.3f }, Steam(40, 0.25f)),
            StartShake = 0.65f,
        },
        new("DEFINITIVE_DOVEDU")
        {
            Trigger = new(Closing(Fire, 0.4f), Boiling(Motif.Puff, Fire, 0.3f), Boiling(Motif.Bead, Gold, 0.2f)),
            Start = new(Light(Fire, 4), Puffs(Cream, 5, 3, 0.34f) with { Height = 2.6f, Lift = -0.5f }),
            StartShake = 0.4f,
        },
        new("DEFINITIVE_VOZI")
        {
            Trigger = new(Closing(Pink, 0.18f)),
            Start = new(Puffs(Dust, 7, 2.2f, 0.2f) with { Height = 0.1f }),
            Perform = new(Wake(Motif.Twinkle, Gold, 26, 0.26f) with { Height = (1, 2.4f), Radius = (0, 0.5f), Gravity = 6 }),
            Finish = new(
                Floored(Motif.Bang, Pink, 1.15f, 0.5f), Wave(Cream, 1.15f), Light(Pink, 2.4f, 0.4f),
                Puffs(Dust, 9, 1.6f, 0.15f) with { Radius = 0.8f, Height = 0.05f, Lift = 0 },
                Confetti(Pink), Confetti(Sky), Confetti(Cream),
                Scatter(Motif.Twinkle, Gold, 6, 2) with { Radius = 0.7f, Rise = (2, 3), Size = (0.12f, 0.16f) }),
            FinishShake = 0.75f,
        },
        new("DEFINITIVE_ZODO")
        {
            Trigger = new(Closing(Fire, 0.2f), Gathering(Motif.Fireball, Fire, 6, 0.2f)),
            Start = new(Stain(Ink.WithAlpha(0.3f), 1, 2), Wave(Gold, 2), Puffs(Dust, 8, 6, 0.42f)),
            Perform = new(
                Wake(Motif.Splat, Cinder.WithAlpha(0.55f), 34, 0.75f) with { Form = ParticleForm.Stain, Life = 0.6f, Speed = 0 },
                Wake(Motif.Flame, Fire, 44, 0.55f) with { Life = (0.35f, 0.55f), Radius = (0, 0.7f), Height = 0.4f, Turn = (-12, 12) }),
            Finish = new(Puffs(Smoke, 7, 4.5f, 0.42f), Muzzle(Motif.Fireball, Fire, 6, 130) with { Form = ParticleForm.Streak }),
            StartShake = 0.55f,
        },
        new("DEFINITIVE_ZUVOD")
        {
            Trigger = new(Closing(Sky, 0.3f)),
            Start = new(Wave(Cream, 1.25f), Puffs(Dust, 12, 1.6f, 0.2f) with { Radius = 0.75f, Height = 0.05f }),
            Finish = new(
                Puffs(Dust, 10, 0.6f, 0.22f) with { Radius = 0.85f, Height = 0.15f },
                Scatter(Motif.Scrap, Cobalt, 12, 1) with { Radius = 0.85f, Rise = (1, 2), Size = (0.1f, 0.14f) }),
            StartShake = 0.6f,
        },
        new("DEFINITIVE_ZOVODO")
        {
            Trigger = new(Closing(Blood, 0.25f), Gathering(Motif.Bead, Blood, 7, 0.25f)),
            Start = new(Wave(Blood, 1.1f), Light(Blood, 1.8f, 0.5f)),
            Finish = new(Scatter(Motif.Bat, Wine, 5, 1.2f) with
            {
                Radius = 0.9f, Height = 0.25f, Rise = 1, Gravity = 0, Size = 0.17f, Spin = 0,
            }),
            StartShake = 0.35f,
        },
        new("DEFINITIVE_VEZEVIR")
        {
            Trigger = new(Closing(Violet, 0.25f), Gathering(Motif.Twinkle, Lime, 7, 0.25f)),
            Start = new(Wave(Lime, 1.1f), Light(Violet, 1.8f, 0.5f)),
            Perform = new(Rising(Motif.Twinkle, Lime, 7, 0.2f) with { Radius = (0.8f, 1), Orbit = 300, Lift = 0 }),
            Finish = new(Scatter(Motif.Twinkle, Lime, 12, 0.3f) with { Radius = 0.85f, Rise = (0.8f, 1.3f), Size = 0.08f }),
            StartShake = 0.35f,
        },
        new("DEFINITIVE_RIDADEZ")
        {
            Trigger = new(
                Closing(Ice, 0.55f), Gathering(Motif.Flake, Ice, 8, 0.3f),
                Gathering(Motif.Gust, Frost, 6, 0.3f) with { Delay = 0.22f }),
            Start = new(
                Floored(Motif.Splat, Ice.WithAlpha(0.6f), 1.15f, FrostBloom.Seconds), Wave(Cream, 1.15f, 0.25f), Light(Sky, 1.6f, 0.6f),
                Scatter(Motif.Flake, Ice, 18, 1.6f) with { Radius = 0.3f, Rise = (0.6f, 1.2f), Gravity = 6, Size = 0.07f })
            {
                Figure = () => new FrostBloom(),
            },
            StartShake = 0.8f,
        },
    ];

    /// A technique without a look of its own shows nothing but its hero's movement and its attack.
    public static TechniqueViewData ViewDataOf(string id) => Array.Find(All, look => look.Id == id) is { } look
        ? new()
        {
            TriggerTechniqueParticles = look.Trigger is null ? ParticleUtils.NONE : id + "_TRIGGER",
            PerformTechniqueParticles = look.Perform is null ? ParticleUtils.NONE : id + "_PERFORM",
            StartParticles = look.Start is null ? ParticleUtils.NONE : id + "_START",
            FinishParticles = look.Finish is null ? ParticleUtils.NONE : id + "_FINISH",
            StartShake = look.StartShake,
            FinishShake = look.FinishShake,
        }
        : new();

    public static IEnumerable<ParticleSetup> Effects() =>
        from look in All
        from moment in new[] { ("_TRIGGER", look.Trigger), ("_PERFORM", look.Perform), ("_START", look.Start), ("_FINISH", look.Finish) }
        where moment.Item2 is not null
        select new ParticleSetup(look.Id + moment.Item1, moment.Item2.Build, InitialSize: 2);

    /// A ring that closes in on the hero: something is coming.
    static Emitter Closing(Colour colour, float seconds) => Wave(colour, 2.1f, seconds) with
    {
        Follows = true, Growth = new((0, 1), (1, 0.35f)), Colours = new Gradient((0, colour.WithAlpha(0)), (0.3f, colour)),
    };

    /// Things that the hero draws in.
    static Emitter Gathering(Motif motif, Colour colour, int count, float seconds) => new()
    {
        Burst = count, Life = seconds, Radius = 2, Height = 1, Speed = -1.4f / seconds, Follows = true,
        Motif = motif, Form = ParticleForm.Streak, Size = 0.22f, Growth = new((0, 0.2f), (0.3f, 1), (1, 0.5f)), Colours = colour,
    };

    /// Things that are thrown out ahead.
    static Emitter Muzzle(Motif motif, Colour colour, int count, float spread) => new()
    {
        Burst = count, Life = (0.3f, 0.5f), Spread = spread, Radius = 0.9f, Height = 0.8f, Speed = (4, 8), Drag = 6,
        Motif = motif, Size = (0.2f, 0.3f), Growth = Pop, Colours = colour,
    };

    static Emitter Steam(float rate, float seconds) => Puffs(Cream, 0, 1.5f, 0.38f) with
    {
        Rate = rate, Duration = seconds, Radius = 0.5f, Height = 2.5f, Rise = (4, 7), Lift = -0.5f,
    };

    static Emitter Boiling(Motif motif, Colour colour, float size) => Puffs(colour, 0, 2, size) with
    {
        Rate = 20, Duration = 0.4f, Radius = 0.3f, Height = 2.1f, Rise = (3, 6), Drag = 1, Gravity = 12,
    };

    static Emitter Confetti(Colour colour) => Scatter(Motif.Scrap, colour, 8, 2.6f) with
    {
        Life = (0.7f, 1), Radius = 0.6f, Rise = (2.5f, 4.5f), Drag = 2, Gravity = 10, Size = (0.06f, 0.09f),
    };

    static Emitter Floored(Motif motif, Colour colour, float radius, float life) => Stain(colour, radius, life) with
    {
        Motif = motif, Growth = new((0, 0.3f), (0.12f / life, 1)), Colours = Gradient.Fading(colour, 0.65f),
    };
}
