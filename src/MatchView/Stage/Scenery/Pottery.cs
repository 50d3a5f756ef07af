/*
 * Builds a kiln, pots, brick walls and market goods, largely from boxes and turned profiles, and
 * adds them to the caller's ModelBuilder. The methods share fixed palettes, some of them read by
 * position, and keep no changing state. Pot is the basic unit: Pots groups four, Table sets three
 * on a board, and Stall raises an awning over a Table. The profiles of pots, vats and the flue run
 * up the outside, over the rim and down the inside, so their last points form the visible filling.
 */
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Builds the objects of a pottery and its market. Each stands on the origin, with its front towards -z.</summary>
static class Pottery
{
    const string Wood = "#7A5238", Cream = "#E6CDA6", Soot = "#2E2030";

    /// <summary>
    /// Positions matter: BrickWall and Kiln use 0 to 2 in Tiles as the plain ones, and 3 and 4 as
    /// the glazed ones.
    /// </summary>
    static readonly string[] Bricks = ["#80524A", "#764A46", "#8A5C50"], Tiles = ["#B09C8C", "#A89486", "#B8A492", "#5668A4", "#4E8C8C"];
    /// <summary>
    /// The first colour is listed twice, so a pot gets it in two of six cases.
    /// </summary>
    static readonly string[] Glazes = ["#B2704E", "#B98A62", "#3E8C88", "#4C63A8", "#C8963A", "#B2704E"];

    /// <summary>Courses of bricks along x under a row of tiles, every fourth of them glazed.</summary>
    public static void BrickWall(ModelBuilder model, Random random, float length, float thickness, float height)
    {
        int courses = (int)MathF.Round(height / 0.3f), bricks = Math.Max(1, (int)MathF.Round(length / 0.95f));
        // Bricks are stretched to fill the wall exactly: 4 by 1.2 gives 4 bricks of 1.0 in 4
        // courses of 0.28. The 0.08 left out is the lower half of the tiles, which are centred on
        // `height`.
        float high = (height - 0.08f) / courses, wide = length / bricks;
        for (int course = 0; course < courses; course++)
            for (float x = course % 2 * -wide / 2; x < length - 0.01f; x += wide)
            {
                // Odd courses start half a brick early, and clamping to the wall cuts both ends: a
                // row of 4 bricks becomes 3 whole ones and 2 halves.
                float from = MathF.Max(x, 0), to = MathF.Min(x + wide, length);
                model.Add(Make.Box(to - from - 0.03f, high - 0.015f, thickness - 0.08f, 0.04f, 1)
                    .Move((from + to - length) / 2, (course + 0.5f) * high, 0).Paint(Bricks[random.Next(3)]).Look(1, 0.05f, 40));
            }
        // Tiles 1, 5, 9 and so on are glazed, in two alternating colours: i = 1 gives index 3, i =
        // 5 gives 4, and i = 9 gives 3 again.
        for (int i = 0; i < bricks; i++)
            model.Add(Make.Box(wide - 0.03f, 0.16f, thickness, 0.06f).Turn(random.Wobble(2.5f))
                .Move((i + 0.5f) * wide - length / 2, height, 0)
                .Paint(Tiles[i % 4 == 1 ? 3 + i / 4 % 2 : random.Next(3)]).Look(1, 0.2f, 40));
    }

    /// <summary>A dome of brick rings with fire in its flue and in its three mouths.</summary>
    public static void Kiln(ModelBuilder model, float r, float height)
    {
        // Shares of `r`, one more than there are rings, because a ring narrows from its own width
        // to the next. Its head juts out 0.05 past the foot of the ring above, as a ledge.
        float[] widths = [1, 0.96f, 0.86f, 0.7f, 0.5f, 0.34f];
        float course = height / 5;
        for (int k = 0; k < 5; k++)
        {
            float foot = r * widths[k], head = r * widths[k + 1], y = k * course;
            string colour = k switch { 0 => Bricks[2], 2 => Tiles[3], 4 => Tiles[4], _ => Tiles[k % 3] };
            model.Add(Make.Turned(colour, 14, foot, y - 0.03f, foot, y + course * 0.45f, head + 0.05f, y + course, 0, y + course)
                .Turn(0, k * 13).Look(1, 0.1f, 20));
        }
        model.Add(Make.Lathe(12, new(r * 0.36f, 0, Soot), new(r * 0.38f, 0.2f, "#5A4044"), new(r * 0.28f, 0.21f, Soot),
            new(r * 0.24f, 0.1f, "#FF7A1E", 1), new(0, 0.08f, "#FFE070", 1)).Move(0, height - 0.03f, 0).Look(1, 0.1f, 30));
        model.AddHalo(0, height + 0.3f, 0, r * 0.6f, "#FF7A1E", 0.3f);

        foreach (float turn in new[] { -75f, 0, 75 })
        {
            using var mouth = model.At(0, 0, 0, turnY: turn);
            float w = r * 0.3f;
            // The fire's front is at `r` + 0.12 from the axis, and that of its dark frame at `r` +
            // 0.04. The 0.08 between them keeps the frame from covering the fire.
            model.Add(
                Make.Ball(w * 1.3f, w * 1.45f, w, 10, 6, power: 2.6f).Move(0, 0.1f, w - r - 0.04f).Paint("#5A4044").Look(1, 0, 30),
                Make.Ball(w * 0.92f, w * 1.15f, w * 0.6f, 10, 6, power: 2.6f).Move(0, 0.1f, w * 0.6f - r - 0.12f)
                    .Fade("#FFE070", "#F2552F", 0, w * 1.3f, 1, 1).Look(0, 0));
            model.AddHalo(0, 0.25f, -r, w * 2, "#FF7A1E", 0.25f);
        }
    }

    /// <summary>A low iron tray of coals, along x.</summary>
    public static void Embers(ModelBuilder model, Random random, float length, float width)
    {
        model.Add(
            Make.Box(length, 0.24f, width, 0.06f).Move(0, 0.1f, 0).Paint("#3B3454").Look(1, 0.2f, 40),
            Make.Box(length - 0.26f, 0.1f, width - 0.26f, 0.03f).Move(0, 0.19f, 0).Paint("#F2702A", 1).Look(0, 0));
        // Makes about seven lumps per unit of area, so 14 for a tray of 2 by 1, with every fourth
        // in the bright colour. The lumps spread over 0.55 less than the tray, so both sides have
        // to be longer than that.
        for (int k = 0; k < length * width * 7; k++)
            model.Add(Make.Ball(random.Between(0.12f, 0.2f), 6, 4).Scale(1, 0.6f, 1)
                .Move(random.Wobble(length - 0.55f), 0.26f, random.Wobble(width - 0.55f))
                .Fade("#FFB23C", k % 4 == 0 ? "#E8502A" : "#4A2830", 0.22f, 0.32f, 1, 0.4f).Look(0, 0, 20));
    }

    /// <summary>A vase, a jar or a bowl, in one of the house's glazes.</summary>
    public static void Pot(ModelBuilder model, Random random, float size)
    {
        string glaze = Glazes[random.Next(Glazes.Length)];
        // The radii of belly and neck, then the height: a slim vase, a squat jar, and a bowl whose
        // mouth is wider than its belly.
        var (belly, neck, high) = random.Next(3) switch
        {
            0 => (0.27f, 0.11f, 0.9f),
            1 => (0.36f, 0.22f, 0.66f),
            _ => (0.34f, 0.35f, 0.34f),
        };
        model.Add(Make.Lathe(9,
            new(belly * 0.55f, 0, glaze), new(belly, high * 0.36f, glaze), new(belly * 0.97f, high * 0.55f, Cream),
            new(neck, high * 0.8f, glaze), new(neck + 0.07f, high, glaze), new(neck, high, Cream), new(0, high * 0.6f, Soot))
            .Scale(size).Look(1, 0.5f, 50));
    }

    public static void Pots(ModelBuilder model, Random random)
    {
        Pot(model, random, random.Between(1.3f, 1.7f));
        for (int k = 0; k < 3; k++)
        {
            // The base angles of 3, 4.7 and 6.4 radians put the small pots around the front half
            // of the large one, towards -z.
            float turn = k * 1.7f + 3 + random.Wobble(0.6f);
            using (model.At(MathF.Cos(turn) * 0.85f, 0, MathF.Sin(turn) * 0.85f)) Pot(model, random, random.Between(0.7f, 1.05f));
        }
    }

    /// <summary>Pots set out to dry.</summary>
    public static void Table(ModelBuilder model, Random random)
    {
        model.Add(Make.Box(2.1f, 0.12f, 0.95f, 0.04f, 1).Move(0, 0.5f, 0).Paint("#9A6C48").Look(1, 0, 40));
        foreach (int side in Sums.Sides) model.Add(Make.Box(0.16f, 0.48f, 0.8f, 0.03f, 1).Move(side * 0.8f, 0.22f, 0).Paint(Wood));
        for (int k = -1; k <= 1; k++)
            using (model.At(k * 0.66f, 0.56f, random.Wobble(0.25f))) Pot(model, random, 0.75f);
    }

    /// <summary>A table under a striped awning.</summary>
    public static void Stall(ModelBuilder model, Random random)
    {
        using (model.At(0, 0, -0.5f)) Table(model, random);
        string cloth = random.Next(2) == 0 ? "#5A48A8" : "#3E8C88";
        foreach (int side in Sums.Sides) model.Add(Make.Box(0.12f, 2, 0.12f, 0.03f, 1).Move(side * 1.1f, 1, 0.3f).Paint(Wood));
        // Cloth falls on -2, 0 and 2, and cream between them. Comparing with 0 also works for
        // negative k, as -1 % 2 is -1.
        for (int k = -2; k <= 2; k++)
            model.Add(Make.Box(0.48f, 0.07f, 1.3f, 0.03f, 1).Turn(-14).Move(k * 0.48f, 2, 0.35f).Paint(k % 2 == 0 ? cloth : Cream)
                .Sway(_ => 0.03f).Look(1, 0));
    }

    /// <summary>Three tubs of wet glaze, which catches the light.</summary>
    public static void Vats(ModelBuilder model, Random random)
    {
        string[] wet = ["#48C8B8", "#6C84F0", "#F0C048", "#E880A8"];
        int first = random.Next(wet.Length);
        for (int k = 0; k < 3; k++)
        {
            // Neighbours in the list, from a random start, give three different colours out of
            // four.
            string glaze = wet[(first + k) % wet.Length];
            // Turning after the move swings a tub around the origin, 122 degrees on from the last.
            // Before the move, it would only spin in place.
            model.Add(Make.Lathe(12,
                new(0.42f, 0, Wood), new(0.5f, 0.2f, Soot), new(0.52f, 0.26f, Wood), new(0.54f, 0.52f, "#9A6C48"), new(0.45f, 0.52f, Wood),
                new(0.43f, 0.44f, glaze, 0.3f), new(0, 0.44f, glaze, 0.6f))
                .Scale(1.1f - k * 0.14f).Move(0, 0, 0.62f).Turn(0, k * 122 + first * 30).Look(1, 0.6f, 30));
        }
    }

    /// <summary>Paper lanterns and pennants on a line that sags between two poles, along x.</summary>
    public static void Garland(ModelBuilder model, float length)
    {
        const float High = 2.1f;
        string[] cloths = ["#6C58C8", "#48A8A0", Cream];
        // Falls from 2.1 at both ends to 1.6 in the middle, whatever the length.
        float Sag(float share) => High - 2 * share * (1 - share);

        // Of the poles, only the one at x = 0 is built here; the line runs on to x = `length`.
        model.Add(
            Make.Box(0.14f, High + 0.1f, 0.14f, 0.03f, 1).Move(0, High / 2, 0).Paint(Wood),
            Make.Tube(4, 3, (0, High, 0, 0.02f), (length / 2, Sag(0.5f), 0, 0.02f), (length, High, 0, 0.02f)).Paint(Soot).Look(0, 0));
        for (int k = 1; k < 8; k++)
        {
            float x = length * k / 8, y = Sag(k / 8f);
            // Odd k hang four pennants, and even k three lanterns. For the pennants, `k / 2 % 3`
            // gives the cloths 0, 1, 2 and 0.
            if (k % 2 == 1)
            {
                model.Add(Make.Turned(cloths[k / 2 % 3], 4, 0, -0.42f, 0.2f, 0, 0, 0).Move(x, y, 0).Sway(_ => 0.05f).Look(0.8f, 0, 20));
                continue;
            }

            model.Add(Make.Ball(0.2f, 8, 5).Fade("#FFB050", "#FFF0C0", -0.2f, 0.2f, 1, 1).Move(x, y - 0.2f, 0).Look(0.8f, 0));
            model.AddHalo(x, y - 0.2f, 0, 0.9f, "#FFB050", 0.26f);
        }
    }

    /// <summary>A rug in the colours of the glazes. It is built as a part of the floor.</summary>
    public static void Rug(ModelBuilder model, Random random)
    {
        (string Field, string Border)[] weaves =
            [("#54489C", "#C8A050"), ("#3C807C", "#D0BCA0"), ("#94506C", "#D0BCA0"), ("#44609C", "#60A8A0")];
        var (field, border) = weaves[random.Next(weaves.Length)];
        // Each smaller layer lies 0.012 higher, or the one below would hide it. What shows is the
        // field, a stripe in the border colour, and the field again.
        foreach (var (i, inset) in new[] { 0, 0.1f, 0.2f }.Index())
        {
            var outline = Make.Tile(1.3f - inset, 1.08f - inset, 0.06f, random, 0.01f);
            model.Add(Paving.Inlay(outline, 0.1f + i * 0.012f, i == 1 ? border : field));
        }

        for (int k = -2; k <= 2; k++)
            foreach (int side in Sums.Sides)
                model.Add(Paving.Inlay(Make.Star(4, 0.15f, 0.09f), 0.14f, border).Move(k * 0.42f, 0, side * 0.66f));
    }

    public static void Logs(ModelBuilder model)
    {
        // Rows of 4, 3 and 2 logs. A higher row shifts by half a step and rises by 0.35, less than
        // a log's thickness of 0.42, so it settles into the hollows.
        for (int row = 0; row < 3; row++)
            for (int k = 0; k < 4 - row; k++)
                model.Add(Make.Lathe(7, new(0, -0.65f, "#D8B080"), new(0.17f, -0.65f, "#C09060"), new(0.21f, -0.62f, Wood),
                    new(0.21f, 0.65f, Wood), new(0, 0.65f, Wood))
                    .Turn(90).Move((k - (3 - row) / 2f) * 0.42f, 0.2f + row * 0.35f, (k + row) % 2 * 0.12f).Look(1, 0, 40));
    }
}
