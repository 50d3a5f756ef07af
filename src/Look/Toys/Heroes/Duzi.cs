using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Sim;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>A little stove with two bent pipes: it fires in two lanes.</summary>
static class Duzi
{
    const string Body = "#FFC53A", Deep = "#D98F1F", Pipe = "#3E4C8F", Bright = "#7C8FE0", Sole = "#2A3468";

    public static readonly Stance Rest = new()
    {
        LeftHand = new(-0.58f, 0.54f, 0.14f), RightHand = new(0.58f, 0.54f, 0.14f),
        LeftFoot = new(-0.24f, 0, 0), RightFoot = new(0.24f, 0, 0), HeadRoll = -3,
    };

    public static readonly HeroToy Toy = new("Duzi", Build, Rest, Feat.Blast)
    {
        Number = 2, Height = 2.35f, Face = (222, 106, 580), Tone = Colour.Rgb(0x5C8FE8),
        Blow = Blow.Recoil, Floppiness = 0.35f,
        UltimateRows = [eTechnique.DAMAGE, eTechnique.DURATION_INMOVILIZATION],
        States =
        [
            new(eAlteredStateType.DuziDefi,
                Underfoot(Motif.Bang, Palette.Fire, 1.15f), Rising(Motif.Puff, Palette.Smoke, 6, 0.2f) with { Height = 0.2f, Lift = 0 })
            {
                Badge = ("icon_lock", Colour.Rgb(0xFF8A4D)),
            },
            new(eAlteredStateType.DuziPsv, Rising(Motif.Puff, Palette.Smoke, 5, 0.3f) with { Height = (1.6f, 2.2f) }),
        ],
    };

    static void Build(ModelBuilder model)
    {
        model.Legs(Rest, 0.18f, 0.40f, Pipe, Pipe, Sole, 0.12f, 1.08f);
        using var body = model.Body();
        var belly = Make.Box(0.70f, 0.58f, 0.52f, 0.17f, 4).Move(0, 0.64f, 0).Fade(Deep, Body, 0.35f, 0.65f);
        model.Add(belly, Make.Box(0.73f, 0.07f, 0.55f, 0.035f).Move(0, 0.86f, 0).Paint(Pipe));
        for (int k = 0; k < 3; k++)
        {
            float half = 0.15f - 0.02f * k;
            float y = 0.53f + k * 0.09f;
            var slit = Make.Soft(2, -half, y, half, y, half, y + 0.05f, -half, y + 0.05f);
            model.Hole(belly, slit, 0.016f, "#FFE27A", "#FFA02E", "#FF6A1E");
        }
        model.AddHalo(0, 0.62f, 0.3f, 0.34f, "#FF8A2E", 0.22f);
        model.Arms(Rest, 0.33f, 0.78f, Body, Pipe, Bright, 0.105f, 0.15f);

        using var head = model.Head(Rest, 1.31f);
        using (model.Crest(-0.3f, -0.42f))
            foreach (int side in Sums.Sides) BentPipe(model, side);
        var skull = Make.Box(0.88f, 0.70f, 0.70f, 0.19f, 5).Paint(Body).Look(1, 0.4f);
        model.Add(skull);
        foreach (int x in Sums.Sides)
            foreach (int y in Sums.Sides)
                model.Add(Make.Ball(0.032f, 8, 5).Move(x * 0.335f, y * 0.245f, 0.335f).Paint(Deep).Look(0.5f, 0.8f));
        Face(model, skull, "#C8F0FF", "#5FBFFF");
    }

    public static void Face(ModelBuilder model, Shape skull, string pale, string light)
    {
        model.Eyes(skull, Make.Soft(2, 0.08f, -0.10f, 0.26f, -0.10f, 0.26f, 0.19f, 0.08f, 0.19f), 0.036f, "#FFFFFF", pale, light);
        var mouth = Make.Soft(2, -0.10f, -0.175f, 0.10f, -0.175f, 0.06f, -0.235f, -0.06f, -0.235f);
        model.Hole(skull, mouth, 0.02f, "#FFFFFF", pale, light);
        model.AddHalo(0, 0.02f, 0.3f, 0.5f, light, 0.16f);
    }

    /// <summary>A pipe that runs up along the back and over the head, and is open to the front.</summary>
    static void BentPipe(ModelBuilder model, int side)
    {
        float x = side * 0.34f;
        model.Add(
            Make.Tube(14, 5, (x, -0.45f, -0.42f, 0.135f), (x * 1.02f, 0.2f, -0.46f, 0.14f), (x * 1.06f, 0.58f, -0.40f, 0.145f),
                (x * 1.10f, 0.76f, -0.16f, 0.15f), (x * 1.12f, 0.78f, 0, 0.15f)).Paint(Pipe).Look(1, 0.6f),
            Make.Hoop(0.15f, 0.03f, 0.09f, Bright, 14).Move(x * 1.03f, 0.42f, -0.445f),
            Make.Lathe(16, new(0, 0, Pipe), new(0.155f, 0, Pipe), new(0.20f, 0.05f, Bright), new(0.235f, 0.14f, Bright),
                new(0.235f, 0.21f, Bright),
                new(0.18f, 0.22f, Bright),
                new(0.165f, 0.13f, "#FF6A1E", 1), new(0.09f, 0.11f, "#FFB03A", 1), new(0, 0.10f, "#FFF6C8", 1))
                    .Turn(82).Move(x * 1.12f, 0.775f, 0.10f).Look(1, 0.4f));
        model.AddHalo(x * 1.12f, 0.78f, 0.36f, 0.36f, "#FF9A2E", 0.45f);
    }
}
