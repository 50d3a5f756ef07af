/*
 * Derives a skin from Vozi's toy, with Build as the delegate that makes it. Build adds legs, a hat
 * for a body, arms and a wand, then opens the head scope inside the body scope and takes the neck
 * from Vozi. Muzzle, teeth, cheeks and ears are made once per side. Ear is called in a short crest
 * scope, so only the ears belong to the crest.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Vozi as a white rabbit that jumps out of a top hat, with a magic wand.</summary>
static class HatTrickVozi
{
    const string Fur = "#FFF8F4", Shade = "#D8CCE8", Pink = "#FF9CC0", Silk = "#35305A", Deep = "#221E3E", Red = "#F0304E";

    public static readonly HeroToy Toy = Vozi.Toy.InSkin("RABBIT", Build, number: 1, tone: 0xE8607C);

    static void Build(ModelBuilder model)
    {
        foreach (int side in Sums.Sides) Vozi.Leg(model, side, Fur, Pink, Red);
        using var body = model.Body();
        // The side of the hat narrows from 0.35 at height 0.44 to 0.31 at 0.88. At the band's
        // height of 0.77 that gives 0.32, which is the radius of the hoop; a new hat profile needs
        // a new band.
        model.Add(
            Make.Turned(Silk, 22, 0, 0.44f, 0.35f, 0.44f, 0.31f, 0.88f, 0.50f, 0.90f, 0.51f, 0.95f, 0.26f, 0.95f, 0, 0.90f)
                .Fade(Deep, Silk, 0.4f, 0.8f).Look(1, 0.8f),
            Make.Hoop(0.32f, 0.022f, 0.14f, Red, 22).Move(0, 0.77f, 0),
            Trimmings.Star(5, 0.11f, "#FFE27A", 0.8f).Move(0, 0.59f, 0.34f));
        model.Arms(Vozi.Rest, 0.32f, 0.76f, Silk, Fur, Red, 0.075f, 0.13f);
        // The wand is drawn straight up the Y axis, and the inner scope tilts it as a whole. Star
        // and halo share the centre (0, 0.52, 0), so they must move together.
        using (model.InHand(Vozi.Rest, 1))
        using (model.At(0, 0, 0.04f, 20, 0, -22))
        {
            model.Add(
                Make.Tube(8, 1, (0, -0.16f, 0, 0.035f), (0, 0.42f, 0, 0.035f)).Paint(Deep).Look(1, 0.8f),
                Trimmings.Star(5, 0.15f, "#FFF0A0", 1).Move(0, 0.52f, 0));
            model.AddHalo(0, 0.52f, 0, 0.3f, "#FFC04A", 0.4f);
        }

        using var head = model.Head(Vozi.Rest, 1.50f);
        Vozi.Neck(model);
        var face = Make.Ball(0.44f, 0.38f, 0.39f, 28, 18, 2.2f).Fade(Shade, Fur, -0.45f, -0.1f).Look(1, 0.1f);
        model.Add(face, Make.Ball(0.055f, 0.04f, 0.04f, 10, 6).Move(0, -0.08f, 0.39f).Paint("#FF6A9C"));
        foreach (int side in Sums.Sides)
        {
            model.Add(
                Make.Ball(0.095f, 0.07f, 0.06f, 10, 6).Move(side * 0.075f, -0.16f, 0.35f).Paint(Fur).Look(0.6f, 0.1f),
                Make.Box(0.065f, 0.12f, 0.04f, 0.015f).Move(side * 0.035f, -0.26f, 0.35f).Paint("#FFFFFF", 0.4f).Look(0.6f));
            model.Mark(face, Make.Oval(0.06f, 0.04f, 0, 12, side * 0.3f, -0.11f), Pink);
            // The crest is opened anew for each ear and closed at once, so the next side's muzzle
            // and tooth go back to the head.
            using (model.Crest(0.3f)) Ear(model, side);
        }
        model.Eyes(face, Make.Oval(0.075f, 0.11f, -6, 18, 0.175f, 0.06f), 0.032f, "#FFFFFF", "#FFD0E0", "#FF6A9C");
    }

    /// <summary>An ear that stands up and flops outward, as the points of Vozi's hood do.</summary>
    static void Ear(ModelBuilder model, int side)
    {
        // The ears differ on purpose of shape: the one on the negative side flops more than twice
        // as far.
        float flop = side < 0 ? 0.85f : 0.35f;
        // The shift outward grows with the square of the height and the drop with its cube, so the
        // root barely moves. At height 0.75 the ear with 0.85 goes out 0.65 and ends at about
        // 0.80, while the one with 0.35 goes out 0.37 and ends at about 0.92.
        Vector3 Flopped(Vector3 p) =>
            new(p.X + side * (0.17f + flop * p.Y * p.Y), 0.26f + p.Y - 0.6f * flop * p.Y * p.Y * p.Y, p.Z - 0.04f);

        // Fur and pink lining go through the same Bend and Flopped, which keeps the lining in
        // front of the fur along the curve. Bend comes before Each, so its weight is taken from
        // the upright ear.
        model.Add(
            Make.Ball(0.16f, 0.39f, 0.09f, 12, 14).Move(0, 0.36f, 0).Bend(p => p.Y / 0.8f).Each(Flopped).Paint(Fur).Look(1, 0.1f),
            Make.Ball(0.09f, 0.29f, 0.05f, 10, 12).Move(0, 0.38f, 0.06f).Bend(p => p.Y / 0.8f).Each(Flopped).Paint(Pink).Look(0, 0.1f));
    }
}
