/*
 * Derives a skin from Zodo's toy, with Build as the delegate that makes it. Build dresses Zodo's
 * torso with leaves and a garland, then makes the fruit inside the head scope and sets rows of
 * Bump on it. Blade supplies the leaves of the crown, in a crest scope that closes before the
 * glasses are added. Glasses and mouth need the fruit as their surface.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Zodo as a pineapple on holiday, with leaves for flames, dark glasses and a garland.</summary>
static class PineappleZodo
{
    const string Fruit = "#FFC22E", Ripe = "#E8861C", Green = "#62D84E", Moss = "#1F8A48", Shirt = "#24C0D8", Deep = "#1780A8";
    const string Pink = "#FF6AA8", Cream = "#FFF4DC", Black = "#241F3E";

    public static readonly HeroToy Toy = Zodo.Toy.InSkin("PINEAPPLE", Build, number: 1, tone: 0xF07FA0);

    static void Build(ModelBuilder model)
    {
        model.Legs(Zodo.Rest, 0.13f, 0.42f, Ripe, Pink, Cream, 0.10f, 0.98f);
        using var body = model.Body();
        Zodo.Torso(model, Shirt, Deep, belt: Moss);
        model.Around(12, _ => Trimmings.Leaf(0.14f, 0.27f, Moss, Green).Turn(152).Move(0, 0.50f, 0.26f));
        // Ten is even, so the two colours still alternate where the garland closes.
        model.Around(10, i => Make.Ball(0.085f, 8, 6).Move(0, 0.87f, 0.26f).Paint(i % 2 == 0 ? Pink : Cream));
        model.Arms(Zodo.Rest, 0.26f, 0.80f, Shirt, Fruit, Cream, 0.085f, 0.13f);

        using var head = model.Head(Zodo.Rest, 1.30f);
        var fruit = Make.Ball(0.46f, 0.42f, 0.45f, 28, 16, 2.4f).Move(0, 0.02f, 0).Fade(Ripe, Fruit, -0.45f, 0.05f).Look(1, 0.3f);
        model.Add(fruit);
        // Rows are 36 degrees apart around the fruit, and odd rows start at 18 so that they sit
        // between their neighbours. The lower three rows keep only turns between 50 and 310, which
        // clears the face: row 0 keeps seven bumps, from 72 to 288. The top row keeps its ten.
        foreach (var (row, (y, radius)) in new[] { (-0.22f, 0.39f), (-0.02f, 0.455f), (0.18f, 0.435f), (0.32f, 0.35f) }.Index())
            for (float turn = row % 2 * 18; turn < 360; turn += 36)
                if (row == 3 || turn is > 50 and < 310) model.Add(Bump(y, radius).Turn(0, turn));

        // Three tiers make the crown: the outer leaves are shortest and lean most, and the single
        // middle one is longest and upright.
        using (model.Crest(0.2f))
        {
            model.Around(6, _ => Blade(0.56f, lean: 0.95f), firstTurn: 30);
            model.Around(4, _ => Blade(0.68f, lean: 0.36f));
            model.Add(Blade(0.80f, lean: 0));
        }

        var lens = Make.Soft(2, 0.02f, 0.17f, 0.07f, -0.09f, 0.33f, -0.08f, 0.41f, 0.21f);
        // The bridge spans -0.1 to 0.1 and so reaches under the inner edges of both lenses.
        model.Add(Make.Sticker(fruit, Make.Soft(0, -0.1f, 0.08f, 0.1f, 0.08f, 0.1f, 0.13f, -0.1f, 0.13f), 0, 0.012f, Black));
        model.Eyes(fruit, lens, 0.032f, "#FF9CC8", "#B83A9C", "#4A2070");
        model.Hole(fruit, Make.Soft(1, -0.15f, -0.17f, 0.18f, -0.14f, 0.10f, -0.26f, -0.06f, -0.26f), 0.022f, "#FFFFFF", Cream);
    }

    /// <summary>
    /// A four-sided point is tipped outward, then moved to the surface. The angle follows the
    /// height: about 55 at y = 0.32, which points partly up, and 114 at y = -0.22, which points
    /// partly down. The caller turns it round the fruit.
    /// </summary>
    static Shape Bump(float y, float radius) =>
        Make.Turned(Ripe, 4, 0.105f, -0.02f, 0, 0.06f).Turn(90 - y * 110).Move(0, y, radius).Look(0.4f, 0.3f, 20);

    /// <summary>
    /// Bend reads the height before Each shifts it, so the weight runs from 0 at the root to 1 at
    /// the tip; length must not be zero. For length 0.56 and lean 0.95 the tip ends at about 0.81
    /// high and 0.52 out. With lean 0 the leaf is only raised by 0.34.
    /// </summary>
    static Shape Blade(float length, float lean) => Make.Flame(0.13f, length, Moss, Green, 0, 0.15f, 8).Bend(p => p.Y / length)
        .Each(p => new Vector3(p.X, p.Y + 0.34f - lean * 0.3f * p.Y * p.Y, p.Z + lean * (0.14f + p.Y * p.Y * 1.3f))).Look(1, 0.4f);
}
