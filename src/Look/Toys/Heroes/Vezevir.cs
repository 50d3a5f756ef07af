/*
 * Describes a hero toy and builds its model: a robe instead of legs, a glass head with a face
 * stuck on it, and a bent hat. Build opens the body, adds robe and arms, and closes the hand's
 * step before it opens the head, so the spell moves with the hand alone. Lantern and Hat then
 * place their shapes from the middle of the head. Whatever sits on the hat must pass through Crook
 * or start from a point that did, or it would float beside the bent cone.
 */
using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A lantern under a crooked hat; the light inside has a face.</summary>
static class Vezevir
{
    const string Body = "#8F55E6", Deep = "#56309E", Lime = "#B8FF4A", Pale = "#F4FFC8", Ink = "#1B1233", Brass = "#FFC940";

    public static readonly Stance Rest = new() { LeftHand = new(-0.56f, 0.58f, 0.24f), RightHand = new(0.60f, 0.94f, 0.26f), HeadRoll = 3 };

    /// <summary>
    /// Seat is far below the default of 0.24 because the robe nearly reaches the floor, and the hat
    /// swings more than the default of 1.
    /// </summary>
    public static readonly HeroToy Toy = new("Vezevir", Build, Rest, Feat.Hover)
    {
        Number = 8, Height = 2.35f, Face = (192, 130, 640), Tone = Colour.Rgb(0xE88A5F),
        Blow = Blow.Throw, Floppiness = 1.3f, Seat = 0.06f,
        UltimateRows = [eTechnique.BUFF_SPEED, eTechnique.BUFF_REDUCTION_ATTACK_TIME, eTechnique.BUFF_DAMAGE, eTechnique.BUFF_DURATION],
    };

    static void Build(ModelBuilder model)
    {
        using var body = model.Body();
        model.Add(
            Robe(Body, Deep),
            Make.Hoop(0.385f, 0.025f, 0.08f, Lime, 24).Move(0, 0.52f, 0),
            Make.Ball(0.05f, 10, 7).Move(0, 0.74f, 0.31f).Paint(Brass).Look(0.7f, 0.7f),
            Make.Ball(0.05f, 10, 7).Move(0, 0.36f, 0.465f).Paint(Brass).Look(0.7f, 0.7f));
        model.Arms(Rest, 0.25f, 0.82f, Body, Deep, Lime, 0.10f, 0.13f);
        using (model.InHand(Rest, 1)) Spark(model, new Vector3(0.02f, 0.28f, 0.04f));

        using var head = model.Head(Rest, 1.28f);
        Lantern(model);
        Hat(model);
    }

    /// <summary>
    /// The profile starts inside at 0.30 and runs down to the hem at 0.06 before it climbs, so the
    /// robe is hollow from below. The sway is zero at height 0.45 and grows towards the hem.
    /// </summary>
    public static Shape Robe(string colour, string deep) =>
        Make.Turned(colour, 24, 0, 0.30f, 0.42f, 0.10f, 0.56f, 0.06f, 0.54f, 0.14f, 0.42f, 0.44f, 0.29f, 0.78f, 0.2f, 0.98f, 0, 1.02f)
            .Each(Hem).Fade(deep, colour, 0.1f, 0.6f).Sway(p => (0.45f - p.Y) * 0.07f);

    /// <summary>The robe ends in soft waves.</summary>
    static Vector3 Hem(Vector3 p)
    {
        // Seven whole waves go round, so they meet without a tear at the back, where the angle
        // jumps from 180 to -180 degrees. The hem's radius of 0.56 varies between about 0.52 and
        // 0.60, and from 0.45 upward nothing changes.
        float wave = MathF.Sin(MathF.Atan2(p.X, p.Z) * 7), low = 1 - Sums.Smooth(0.04f, 0.45f, p.Y);
        return new Vector3(p.X * (1 + 0.07f * wave * low), p.Y, p.Z * (1 + 0.07f * wave * low));
    }

    static void Lantern(ModelBuilder model)
    {
        var glass = Make.Ball(0.40f, 0.35f, 0.38f, 28, 18, 2.3f).Move(0, -0.01f, 0.01f);
        Vector3 pale = Sums.Rgb(Pale), lime = Sums.Rgb(Lime), rim = Sums.Rgb("#6FBF2E");
        model.Add(
            glass.Paint(p =>
            {
                // Depth is left out, so the colours form rings around the face as seen from the
                // front. Both blends give lime at 0.55, so no edge shows between them.
                float far = new Vector2(p.X, p.Y * 1.1f).Length() / 0.42f;
                return new Vector4(far < 0.55f ? Vector3.Lerp(pale, lime, far / 0.55f) : Vector3.Lerp(lime, rim, (far - 0.55f) / 0.45f),
                    0.9f);
            }).Look(1, 0.6f),
            Make.Hoop(0.30f, 0.05f, 0.11f, Brass, 20).Move(0, -0.31f, 0).Look(1, 0.7f),
            Make.Sticker(glass, Make.Soft(2, -0.295f, -0.10f, -0.265f, -0.09f, -0.265f, 0, -0.245f, 0.08f, -0.275f, 0.09f, -0.30f, 0), 1,
                0.012f, "#FFFFFF"));
        // The bars at -54 and 54 leave a gap of 108 degrees in front for the face; the others are
        // at most 72 apart.
        foreach (int turn in new[] { -54, 54, 126, 180, 234 })
            model.Add(Make.Tube(8, 4, (0, -0.30f, 0.31f, 0.02f), (0, -0.16f, 0.415f, 0.02f), (0, 0.06f, 0.43f, 0.02f),
                (0, 0.24f, 0.34f, 0.02f))
                .Turn(0, turn).Paint(Brass).Look(0.8f, 0.7f));

        foreach (int side in Sums.Sides)
        {
            // The pivot is the middle of the head because the eyes are centred at height 0. The
            // glint lies 0.022 to the left in both eyes, not mirrored, and is raised more than the
            // dark oval, which would otherwise hide it.
            using var eyes = model.Joint(Joints.Eyes, default);
            model.Add(
                Make.Sticker(glass, Make.Oval(0.075f, 0.105f, 0, 16, side * 0.145f, 0.0f), 1, 0.012f, Ink),
                Make.Sticker(glass, Make.Oval(0.022f, 0.030f, 0, 12, side * 0.145f - 0.022f, 0.045f), 1, 0.020f, "#FFFFFF"));
        }
        model.Add(Make.Sticker(glass, Make.Soft(2, -0.085f, -0.135f, 0.085f, -0.135f, 0.05f, -0.215f, -0.05f, -0.215f), 1, 0.012f, Ink));
        model.AddHalo(0, 0, 0.3f, 0.75f, "#9BE83A", 0.30f);
    }

    static void Hat(ModelBuilder model)
    {
        using var crest = model.Crest(0.35f);
        // Colour and bend are set by height before Crook, while the hat is still straight. Band
        // and buckle get no bend, like the cone below 0.33 that they sit on.
        model.Add(
            Make.Turned(Body, 28,
                    0.40f, 0.06f, 0.73f, 0.01f, 0.78f, 0.05f, 0.70f, 0.10f, 0.48f, 0.18f, 0.40f, 0.32f, 0.31f, 0.56f,
                    0.22f, 0.80f, 0.12f, 1.02f, 0.05f, 1.12f, 0, 1.14f, 0, 0.4f, 0.36f, 0.12f, 0.40f, 0.06f)
                .Fade(Deep, Body, 0, 0.30f).Bend(p => Sums.Smooth(0.33f, 1.1f, p.Y)).Each(Crook).Look(1, 0.3f),
            Make.Turned(Lime, 28, 0.44f, 0.19f, 0.50f, 0.20f, 0.465f, 0.31f, 0.40f, 0.33f, 0.44f, 0.19f).Each(Crook).Bend(_ => 0)
                .Look(1, 0.4f),
            Make.Box(0.17f, 0.17f, 0.05f, 0.03f).Turn(-14).Move(0, 0.255f, 0.485f).Each(Crook).Bend(_ => 0).Paint(Brass).Look(1, 0.7f));

        // The cord and the drop of light hang from the bent tip, so they follow if Crook changes.
        var tip = Crook(new Vector3(0, 1.11f, 0));
        model.Add(
            Make.Tube(8, 4, (tip.X, tip.Y, tip.Z, 0.035f), (tip.X + 0.13f, tip.Y - 0.02f, tip.Z + 0.05f, 0.03f),
                (tip.X + 0.17f, tip.Y - 0.16f, tip.Z + 0.06f, 0.022f)).Paint(Body),
            Make.Ball(0.075f, 0.095f, 0.075f, 14, 9).Move(tip.X + 0.17f, tip.Y - 0.26f, tip.Z + 0.06f).Paint("#E4FF9A", 1).Look(0.8f));
        model.AddHalo(tip.X + 0.17f, tip.Y - 0.26f, tip.Z + 0.06f, 0.34f, "#9BE83A", 0.45f);
    }

    /// <summary>Bends the hat to the side and back, and keeps its brim out of the face.</summary>
    public static Vector3 Crook(Vector3 p)
    {
        // The bend grows with the square of the height above 0.30, so the lower hat stays
        // straight. The tip at 1.11 is 0.81 above that, and moves about 0.41 sideways and 0.16
        // down before the tilt.
        float up = MathF.Max(0, p.Y - 0.30f), far = new Vector2(p.X, p.Z).Length();
        if (p.Z > 0 && p.Y < 0.2f && far > 0.5f) p.Z *= 0.74f;
        p += new Vector3(0.62f * up * up, -0.24f * up * up, 0);
        // Tilts by 16 degrees: the front of the brim rises off the eyes, and the tip goes back to
        // about z = -0.26.
        float c = MathF.Cos(16 * Sums.Degree), s = MathF.Sin(16 * Sums.Degree);
        return new Vector3(p.X, p.Y * c + p.Z * s + 0.07f, p.Z * c - p.Y * s);
    }

    /// <summary>A spell that the hero holds in the hand.</summary>
    static void Spark(ModelBuilder model, Vector3 at)
    {
        model.Add(Make.Slab(Make.Star(4, 0.17f, 0.065f), 0.08f, 0.012f).Turn(0, 0, 10).Move(at).Paint("#F0FFC0", 1).Look(0.9f));
        model.AddHalo(at.X, at.Y, at.Z, 0.36f, "#9BE83A", 0.45f);
    }
}
