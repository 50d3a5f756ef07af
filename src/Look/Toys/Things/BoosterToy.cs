/*
 * Pairs each booster's name, colour and motif with a model built by one of the private methods
 * below. All is filled once, when the type is initialised, and hands each method to its Model as
 * the builder.
 */
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>The toy on a booster's pedestal. Its model is centred on the origin. `Colour` is that of its light and particles.</summary>
public sealed record BoosterToy(string Name, Colour Colour, Motif Motif, Model Model)
{
    public static readonly IReadOnlyList<BoosterToy> All =
    [
        new("Pepper", Palette.Blood, Motif.Flame, new Model(Pepper)),
        new("Whirligig", Palette.Sky, Motif.Bolt, new Model(Whirligig)),
        new("Teacup", Palette.Mint, Motif.Plus, new Model(Teacup)),
    ];

    static void Pepper(ModelBuilder model) => model.Add(
        Make.Tube(10, 4, (0.1f, 0.22f, 0, 0.2f), (0.1f, -0.04f, 0, 0.19f), (-0.06f, -0.32f, 0, 0.12f), (-0.36f, -0.4f, 0, 0.03f))
            .Paint("#FF2F3E", 0.35f).Look(1, 0.9f),
        Make.Ball(0.17f, 0.08f, 0.17f, 7, 4).Move(0.1f, 0.37f, 0).Paint("#5FC23A", 0.3f),
        Make.Tube(6, 2, (0.1f, 0.38f, 0, 0.045f), (0.12f, 0.54f, 0, 0.04f), (0.26f, 0.6f, 0, 0.035f)).Paint("#5FC23A", 0.3f));

    static void Whirligig(ModelBuilder model)
    {
        // The stick stands 0.07 behind the sails and ends at the height of their hub, 0.1.
        model.Add(Make.Tube(6, 1, (0, -0.6f, -0.07f, 0.04f), (0, 0.1f, -0.07f, 0.04f)).Paint("#F1E4CB", 0.3f));
        for (int k = 0; k < 4; k++)
        {
            // A sail has one corner at the origin, so turning it first and then moving it spins it
            // about the hub. The four stand at 20, 110, 200 and 290 degrees, in alternating
            // colours.
            model.Add(Make.Slab(Make.Soft(0, 0, 0, 0.26f, 0.2f, 0, 0.52f, -0.03f, 0.25f), 0.07f, 0.015f).Turn(0, 0, k * 90 + 20)
                .Move(0, 0.1f, 0).Paint(k % 2 == 0 ? "#3F9CFF" : "#BFE6FF", 0.45f));
        }
        model.Add(Make.Ball(0.08f, 8, 5).Move(0, 0.1f, 0.03f).Paint("#FFC23C", 0.4f));
    }

    /// <summary>
    /// The cup's profile climbs the outer wall to 0.22, crosses the lip and drops to the tea at
    /// 0.15, where it closes at the axis. The cup is thus solid below the tea. Both ends of the
    /// handle lie just inside the wall, so it joins without a gap.
    /// </summary>
    static void Teacup(ModelBuilder model) => model.Add(
        Make.Turned("#FFF4DC", 16, 0, -0.3f, 0.26f, -0.3f, 0.47f, -0.2f, 0.43f, -0.18f, 0.2f, -0.23f, 0, -0.23f).Paint("#FFF4DC", 0.3f),
        Make.Lathe(16, new(0, -0.23f, "#22A877"), new(0.17f, -0.22f, "#22A877", 0.3f), new(0.31f, -0.04f, "#3FD9A4", 0.3f),
            new(0.35f, 0.22f, "#3FD9A4", 0.3f), new(0.3f, 0.23f, "#FFF4DC", 0.4f), new(0.28f, 0.15f, "#9BE83A", 1),
            new(0, 0.15f, "#EFFFC0", 1)).Look(1, 0.8f),
        Make.Tube(6, 3, (0.32f, 0.13f, 0, 0.045f), (0.52f, 0.14f, 0, 0.045f), (0.5f, -0.04f, 0, 0.045f), (0.27f, -0.09f, 0, 0.045f))
            .Paint("#3FD9A4", 0.3f));
}
