using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Ready-made emitters to compose effects from. Shapes cut from paper should dominate, and halos stay faint.</summary>
public static class Emitters
{
    public const float Forever = float.PositiveInfinity;

    public static readonly Curve Pop = new((0, 0.45f), (0.22f, 1), (0.6f, 0.85f), (1, 0));
    public static readonly Curve Swell = new((0, 0), (0.25f, 1), (1, 0));
    public static readonly Curve Shrink = new((0, 1), (0.55f, 0.8f), (1, 0));
    public static readonly Curve Widen = new((0, 0.25f), (0.35f, 0.85f), (1, 1));
    public static readonly Curve Breathe = new((0, 0.98f), (0.5f, 1.02f), (1, 0.98f));

    /// <summary>A shard of pottery.</summary>
    public static readonly Model Shard = new(model => model.Add(Make.Ball(1, 0.35f, 0.8f, 5, 4).Paint("#F1E4CB").Look(0.8f, 0.1f, 30)));

    static readonly Between AnyTurn = (0, 360);

    /// <summary>A flash of light behind a toy. In front, it would bleach the toy's colours.</summary>
    public static Emitter Flash(Colour colour, float size, float life = 0.18f) =>
        new() { Burst = 1, Life = life, Size = size, Colours = Gradient.Fading(colour.WithAlpha(0.55f), 0.1f), Solid = 0, Lift = -1 };

    /// <summary>A star that flashes up where something was hit.</summary>
    public static Emitter Star(Colour colour, float size, float life = 0.2f) =>
        new() { Burst = 1, Life = life, Motif = Motif.Star, Size = size, Growth = Pop, Colours = colour, Turn = AnyTurn, Lift = 1.4f };

    /// <summary>A jagged star with a dark outline that flashes up where something was hit.</summary>
    public static Emitter Bang(Colour colour, float size, float life = 0.2f) => Star(colour, size, life) with { Motif = Motif.Bang };

    public static Emitter Sparks(Colour colour, int count, float speed) => new()
    {
        Burst = count, Life = (0.22f, 0.4f), Speed = (speed * 0.6f, speed), Rise = (0, speed * 0.7f), Drag = 5,
        Motif = Motif.Streak, Form = ParticleForm.Streak, Size = (0.16f, 0.26f), Growth = Shrink, Colours = colour, Lift = 0.8f,
    };

    /// <summary>Small things that are thrown up and fall.</summary>
    public static Emitter Scatter(Motif motif, Colour colour, int count, float speed) => new()
    {
        Burst = count, Life = (0.4f, 0.65f), Speed = (speed * 0.4f, speed), Rise = (2, 5), Gravity = 14,
        Motif = motif, Size = (0.11f, 0.19f), Growth = Shrink, Colours = colour, Spin = (-300, 300), Lift = 0.6f,
    };

    public static Emitter Puffs(Colour colour, int count, float speed, float size) => new()
    {
        Burst = count, Life = (0.35f, 0.6f), Radius = size * 0.6f, Height = 0.2f, Speed = (speed * 0.7f, speed), Rise = (0.3f, 1.6f),
        Drag = 5,
        Motif = Motif.Puff, Size = (size * 0.7f, size), Growth = Pop, Colours = colour, Turn = (-25, 25), Lift = 0.4f,
    };

    public static Emitter Shards(int count, float speed) => new()
    {
        Burst = count, Life = (0.9f, 1.4f), Height = (0.4f, 1), Speed = (speed * 0.4f, speed), Rise = (2.5f, 6), Gravity = 18,
        Model = Shard, Size = (0.1f, 0.2f), Growth = new((0.75f, 1), (1, 0)), Turn = AnyTurn, Spin = (-700, 700),
    };

    /// <summary>A ring that runs outward on the floor.</summary>
    public static Emitter Wave(Colour colour, float radius, float life = 0.35f) => new()
    {
        Burst = 1, Life = life, Motif = Motif.Ring, Form = ParticleForm.Stain, Size = radius, Growth = Widen,
        Colours = Gradient.Fading(colour, 0.4f),
    };

    public static Emitter Stain(Colour colour, float radius, float life) => new()
    {
        Burst = 1, Life = life, Motif = Motif.Splat, Form = ParticleForm.Stain, Size = radius, Growth = new((0, 0.6f), (0.05f, 1)),
        Colours = Gradient.Fading(colour), Turn = AnyTurn,
    };

    public static Emitter Light(Colour colour, float reach, float life = 0.25f) =>
        new() { Burst = 1, Life = life, Height = 0.6f, Form = ParticleForm.Lamp, Size = reach, Colours = Gradient.Fading(colour, 0) };

    /// <summary>Things that keep rising around a toy.</summary>
    public static Emitter Rising(Motif motif, Colour colour, float rate, float size) => new()
    {
        Rate = rate, Life = (0.55f, 0.85f), Radius = (0.55f, 0.85f), Height = (0.2f, 1.2f), Rise = (0.9f, 1.6f), Follows = true,
        Motif = motif, Size = (size * 0.7f, size), Growth = Swell, Colours = colour, Lift = 0.9f,
    };

    /// <summary>Things that go round a toy for as long as the effect lasts.</summary>
    public static Emitter Circling(Motif motif, Colour colour, float height) => new()
    {
        Burst = 5, Life = Forever, Radius = 1, Height = height, Follows = true, Orbit = 160, Motif = motif, Size = 0.28f,
        Colours = colour, Lift = 0.4f,
    };

    /// <summary>A patch on the floor that stays under a toy for as long as the effect lasts.</summary>
    public static Emitter Underfoot(Motif motif, Colour colour, float radius) => new()
    {
        Burst = 1, Life = Forever, Follows = true, Motif = motif, Form = ParticleForm.Stain, Size = radius, Growth = Breathe,
        Colours = colour,
    };

    /// <summary>The trail of a flying thing.</summary>
    public static Emitter Wake(Motif motif, Colour colour, float rate, float size) => new()
    {
        Rate = rate, Life = (0.22f, 0.4f), Radius = (0, 0.18f), Speed = (0, 0.7f), Rise = (-0.2f, 0.9f),
        Motif = motif, Size = (size * 0.6f, size), Growth = Shrink, Colours = colour, Turn = (-30, 30),
    };
}
