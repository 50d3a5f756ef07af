using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Sim;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>What one sees of somebody who is in an altered state. It is placed from a toy's feet.</summary>
public sealed record AlteredStateLook(eAlteredStateType State, params Emitter[] Emitters)
{
    public static readonly Emitter[] Burning =
    [
        // The large flames stand behind their victim and frame it; only small ones lick at its feet.
        Underfoot(Motif.Soft, Palette.Fire.WithAlpha(0.5f), 1.2f) with { Solid = 0.2f },
        Rising(Motif.Flame, Palette.Fire, 11, 0.46f) with
        {
            Radius = (0.75f, 0.95f), Height = (0.8f, 1.1f), Rise = (0.5f, 0.9f), Lift = -0.9f,
        },
        Rising(Motif.Flame, Palette.Fire, 7, 0.26f) with { Radius = (0.55f, 0.75f), Height = 0.2f, Rise = 0.2f, Lift = 0 },
    ];

    public static readonly Emitter[] Cold =
    [
        Underfoot(Motif.Splat, Palette.Ice.WithAlpha(0.6f), 1.2f),
        Rising(Motif.Flake, Palette.Ice, 10, 0.26f) with { Height = (1.2f, 2), Rise = -1 },
    ];

    /// <summary>For the header: the name of a picture, and the colour of the ring around it. The player isn't told about a state without one.</summary>
    public (string Picture, Colour Ring)? Badge { get; init; }
}
