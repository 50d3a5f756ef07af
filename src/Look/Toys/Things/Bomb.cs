/*
 * Builds the bomb in Add, which the static Model calls at the origin with a radius of 0.26, and
 * which can also put a bomb into another model.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A round, black bomb with a burning fuse.</summary>
public static class Bomb
{
    public static readonly Model Model = new(model => Add(model, Vector3.Zero, 0.26f));

    /// <summary>
    /// Each measure is a multiple of the radius, so the bomb keeps its proportions at any size.
    /// </summary>
    public static void Add(ModelBuilder model, Vector3 at, float radius)
    {
        // Tilts all the parts together, and ends on return, which gives the caller its own
        // placement back.
        using var bomb = model.At(at.X, at.Y, at.Z, 0, 0, -14);
        model.Add(
            Make.Ball(radius, 16, 10).Paint("#2C2748").Look(1, 0.9f),
            Make.Turned("#8A82B8", 10, 0, radius * 0.8f, radius * 0.36f, radius * 0.8f, radius * 0.36f, radius * 1.15f, 0, radius * 1.15f)
                .Look(0.8f),
            Make.Tube(6, 3, (0, radius * 1.1f, 0, radius * 0.1f), (radius * 0.06f, radius * 1.4f, 0, radius * 0.1f),
                (radius * 0.35f, radius * 1.6f, 0, radius * 0.1f)).Paint("#F6E6DA").Look(0.6f),
            Make.Ball(radius * 0.19f, 8, 5).Move(radius * 0.41f, radius * 1.64f, 0).Paint("#FFF0A0", 1).Look(0.5f));
    }
}
