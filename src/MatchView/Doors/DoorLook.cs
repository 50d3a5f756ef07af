using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The look of a door or sinking wall: a row of pieces, each one unit wide and deep, that sink one after the other.</summary>
sealed record DoorLook(string Name, Model Piece)
{
    public static readonly DoorLook[] All =
    [
        new("Door", new Model(Bars)),
        new("StoneWall", new Model(model => Block(model, "#5F4C4C", "#8E7160", "#B69876"))),
        new("BrickWall", new Model(model => Block(model, "#4A2C30", "#80524A", "#9C7468"))),
        new("Hedge", new Model(Hedge)),
    ];

    /// <summary>Builds bars of brass. The door's switch is of brass too, to show that they belong together.</summary>
    static void Bars(ModelBuilder model)
    {
        foreach (float x in new[] { -0.33f, 0, 0.33f })
        {
            model.Add(
                Make.Turned("#5A48A8", 8, 0.09f, 0, 0.09f, 0.85f, 0, 0.85f).Scale(1, 1, 1.6f).Move(x, 0, 0),
                Make.Flame(0.14f, 0.34f, "#E0A02E", "#FFE08A", 0.1f, 0.4f).Scale(1, 1, 1.6f).Move(x, 0.8f, 0));
        }
        foreach (float y in new[] { 0.22f, 0.62f }) model.Add(Make.Box(1, 0.13f, 0.42f, 0.03f).Move(0, y, 0).Paint("#E0A02E", 0.1f));
    }

    /// <summary>Builds a block of a sinking wall. The brass star on its top tells it from walls that never sink.</summary>
    static void Block(ModelBuilder model, string foot, string side, string cap) => model.Add(
        Make.Box(0.95f, 0.52f, 0.9f, 0.07f).Move(0, 0.22f, 0).Fade(foot, side, 0, 0.4f).Look(1, 0.05f, 40),
        Make.Box(0.97f, 0.2f, 1, 0.07f).Move(0, 0.5f, 0).Paint(cap).Look(1, 0.05f, 40),
        Make.Slab(Make.Star(4, 0.3f, 0.12f), 0.04f, 0.01f).Turn(90).Move(0, 0.61f, 0).Paint("#E0A02E", 0.2f).Look(0, 0.2f));

    static void Hedge(ModelBuilder model)
    {
        model.Add(Make.Ball(0.58f, 0.42f, 0.55f, 10, 6, power: 3).Move(0, 0.3f, 0).Fade("#27484A", "#5A9478", 0, 0.7f).Look(1, 0, 25));
        foreach (var (x, z) in new[] { (-0.2f, 0.15f), (0.22f, -0.2f) })
            model.Add(Make.Ball(0.1f, 0.05f, 0.11f, 5, 2).Move(x, 0.72f, z).Paint("#E4EEFF", 0.6f).Look(0.6f, 0, 90));
    }
}
