using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Sim;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>The particles around a hero or foe that is in an altered state, placed relative to its feet.</summary>
public sealed record AlteredStateLook(eAlteredStateType State, params Emitter[] Emitters)
{
    public static readonly Emitter[] Burning =
    [
        // The large flames are drawn behind the toy and frame it. Only small ones are at its feet.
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

    /// <summary>
    /// The state's mark in the match header: the name of its picture, and the colour of the ring around it.
    /// Null if the player isn't told about the state.
    /// </summary>
    public (string Picture, Colour Ring)? Badge { get; init; }
}
