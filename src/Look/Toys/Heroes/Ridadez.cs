/*
 * Describes a hero toy and builds its model from overlapping balls of wool, a smooth face and two
 * curled horns. Toy hands Build to the constructor together with Rest, and Build poses legs, arms
 * and head by that same Rest, so model and stance agree. Fleece, Crown and RamsHorn add their
 * shapes to whichever joint is open when they are called, and take their colours as arguments.
 */
using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Sim;

namespace Gorvash.Look;

/// <summary>A cloud of wool between two horns, which are also trumpets.</summary>
static class Ridadez
{
    const string Wool = "#E2F6FF", Shade = "#9CC6E6", Horn = "#4C63C8", Bright = "#8FB4FF", Face = "#B4D4F4", Sole = "#2F3F8E";

    /// <summary>
    /// Must be set before Toy, which reads it while the static fields are filled from top to
    /// bottom.
    /// </summary>
    public static readonly Stance Rest = new() { LeftHand = new(-0.54f, 0.52f, 0.22f), RightHand = new(0.54f, 0.52f, 0.22f), HeadRoll = 4 };

    public static readonly HeroToy Toy = new("Ridadez", Build, Rest, Feat.Blast)
    {
        Number = 9, Height = 1.95f, Face = (222, 232, 570), Tone = Colour.Rgb(0xE87FA8),
        Blow = Blow.Recoil, Floppiness = 0.4f,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.DEBUFF_DURATION],
        States = [new(eAlteredStateType.Ridadez, AlteredStateLook.Cold) { Badge = ("icon_clock", Theme.Sky) }],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.16f, 0.38f, Shade, Horn, Sole, 0.11f, 1.02f);
        using var body = model.Body();
        model.Add(Make.Ball(0.33f, 0.34f, 0.29f, 20, 12).Move(0, 0.62f, 0).Paint(Wool));
        // The three rings differ in turn and number of tufts, so that the tufts do not line up in
        // columns.
        Fleece(model, Wool, Shade, 0.62f, 0.30f, 0.27f, 0.175f, 8, 0);
        Fleece(model, Wool, Shade, 0.44f, 0.24f, 0.20f, 0.165f, 7, 25);
        Fleece(model, Wool, Shade, 0.84f, 0.20f, 0.18f, 0.145f, 7, 10);
        model.Arms(Rest, 0.28f, 0.76f, Shade, Horn, Wool, 0.085f, 0.13f);

        using var head = model.Head(Rest, 1.30f);
        // Only the horns belong to the crest. This block ends before the face and the wool are
        // added, so those nod with the head but do not swing.
        using (model.Crest(0))
            foreach (int side in Sums.Sides) RamsHorn(model, side, Horn, Bright, "#4FC8FF");
        var face = Make.Ball(0.40f, 0.36f, 0.37f, 28, 18, 2.3f).Paint(Face).Look(1, 0.35f);
        model.Add(face);
        Crown(model, Wool, Shade);
        model.Eyes(face, Make.Oval(0.088f, 0.108f, 0, 18, 0.165f, 0.0f), 0.034f, "#FFFFFF", "#CFF2FF", "#45BFFF");
        // The mouth is added outside Eyes, so it does not hang on the joint of the eyes.
        model.Hole(face, Make.Oval(0.045f, 0.05f, 0, 14, 0, -0.20f), 0.02f, "#E8FAFF", "#59C8FF");
        model.AddHalo(0, 0, 0.36f, 0.45f, "#59C8FF", 0.14f);
    }

    /// <summary>A ring of tufts.</summary>
    public static void Fleece(ModelBuilder model, string wool, string shade, float y, float rx, float rz, float size, int tufts, float turn)
    {
        for (int i = 0; i < tufts; i++)
        {
            // Angle 0 is the front (+z). Eight tufts stand 45 degrees apart, and each odd one is
            // 0.88 as large and sits 0.04 lower. With an odd number, such as 7, the first and the
            // last are both large and stand side by side.
            float a = (i * 360f / tufts + turn) * Sums.Degree, s = size * (i % 2 == 0 ? 1 : 0.88f);
            model.Add(Make.Ball(s, s * 0.92f, s, 12, 8)
                .Move(MathF.Sin(a) * rx, y + (i % 2 == 0 ? 0.02f : -0.02f), MathF.Cos(a) * rz)
                .Fade(shade, wool, y - size * 1.6f, y + size * 0.3f).Look(1, 0.1f));
        }
    }

    /// <summary>The tufts on top, lower at the back than over the eyes.</summary>
    public static void Crown(ModelBuilder model, string wool, string shade)
    {
        (float X, float Y, float Z, float Size)[] tufts =
        [
            (0, 0.36f, -0.08f, 0.25f), (-0.23f, 0.29f, 0, 0.18f), (0.23f, 0.29f, 0, 0.18f),
            (-0.20f, 0.22f, 0.20f, 0.13f), (0.20f, 0.23f, 0.20f, 0.13f), (0, 0.26f, 0.24f, 0.16f),
            (0, 0.20f, -0.30f, 0.20f), (-0.22f, 0.12f, -0.26f, 0.18f), (0.22f, 0.12f, -0.26f, 0.18f),
        ];
        // The front tufts reach down to between 0.10 and 0.12, and the eyes in Build end at 0.108,
        // so lower or larger tufts there would cover them.
        foreach (var (x, y, z, size) in tufts)
            model.Add(Make.Ball(size, size * 0.9f, size, 14, 9).Move(x, y, z).Fade(shade, wool, y - size * 1.4f, y + size * 0.2f)
                .Look(1, 0.1f));
    }

    /// <summary>A ram's horn turned into a trumpet: thin in the middle of the curl, open at the end.</summary>
    public static void RamsHorn(ModelBuilder model, int side, string horn, string bright, string light)
    {
        var tilt = Sums.Towards(new Vector3(side * 0.62f, 0.34f, 0.72f));
        var keys = Enumerable.Range(0, 19).Select(k =>
        {
            // The curl makes 560 degrees, about one and a half turns, while its distance from the
            // middle grows from 0.03 to 0.34. It is laid out flat in x and z, then tilted, and
            // only then moved to the side of the head. Halfway, at t = 0.5, the angle is 150
            // degrees and the distance about 0.17.
            float t = k / 18f, a = (t * 560 - 130) * Sums.Degree, r = 0.03f + 0.31f * MathF.Pow(t, 1.1f);
            var at = Vector3.Transform(new Vector3(side * MathF.Cos(a) * r, 0.10f - 0.16f * t, -MathF.Sin(a) * r), tilt)
                + new Vector3(side * 0.52f,
                0.20f, -0.06f);
            return (at.X, at.Y, at.Z, Radius: 0.05f + 0.085f * t);
        }).ToArray();
        var end = new Vector3(keys[^1].X, keys[^1].Y, keys[^1].Z);
        // The direction is taken over the last two steps of the curl, and the bell and its ring
        // both follow it.
        var along = Vector3.Normalize(end - new Vector3(keys[^3].X, keys[^3].Y, keys[^3].Z));

        // The bell starts with radius 0.135, just as wide as the tube ends, so the two join
        // without a step. Its profile flares to 0.25 and then turns back inside to form the lit
        // mouth.
        model.Add(
            Make.Tube(14, 2, keys).Paint(horn).Look(1, 0.5f),
            Make.Hoop(0.14f, 0.03f, 0.08f, bright, 16).Aim(along).Move(end),
            Make.Lathe(18, new(0, 0, horn), new(0.135f, 0, horn), new(0.16f, 0.13f, horn), new(0.25f, 0.23f, bright),
                new(0.24f, 0.26f, bright),
                new(0.14f, 0.17f, light, 1), new(0, 0.15f, "#FFFFFF", 1)).Aim(along).Move(end).Look(1, 0.4f));
    }
}
