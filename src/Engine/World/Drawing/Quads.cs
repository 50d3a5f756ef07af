using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.World;

/// <summary>A band's profile across its width.</summary>
public enum Band { Flat, Sharp, Soft }

/// <summary>One place along a band: its left and right edge, and the colour there.</summary>
public readonly record struct Rung(Vector3 Left, Vector3 Right, Colour Colour);

/// <summary>
/// A layer of transparent motifs and bands. They are drawn in the order in which they were added, in one call.
/// A colour's alpha is its strength. With `solid` 1, a quad covers what is behind it; with 0, it only adds light.
/// </summary>
public sealed class Quads
{
    /// <summary>Most quads that 16-bit indices can address. Any more are left out.</summary>
    internal const int Most = 16383;

    [StructLayout(LayoutKind.Sequential)]
    internal readonly record struct Corner(Vector3 Place, Vector2 Sheet, float Solid, uint Colour);

    Corner[] _corners = new Corner[256];

    public int Count { get; private set; }

    internal ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, Count * 4);

    /// <summary>Adds a motif with its middle at `at`. `right` and `up` reach from there to its edges.</summary>
    public void Add(Motif motif, Vector3 at, Vector3 right, Vector3 up, Colour colour, float solid = 1)
    {
        if (Count == Most) return;
        uint packed = colour.ToBytes();
        Vector2 low = MotifSheet.At(motif, -1, -1), high = MotifSheet.At(motif, 1, 1);
        var corners = Next();
        corners[0] = new Corner(at - right - up, low, solid, packed);
        corners[1] = new Corner(at + right - up, low with { X = high.X }, solid, packed);
        corners[2] = new Corner(at + right + up, high, solid, packed);
        corners[3] = new Corner(at - right + up, low with { Y = high.Y }, solid, packed);
    }

    public void AddBand(Band band, in Rung from, in Rung to, float solid = 1)
    {
        if (Count == Most) return;
        var motif = band == Band.Soft ? Motif.Soft : Motif.Disc;
        float reach = band switch { Band.Flat => 0, Band.Sharp => 1.05f, _ => 0.85f };
        Vector2 left = MotifSheet.At(motif, -reach, 0), right = MotifSheet.At(motif, reach, 0);
        uint first = from.Colour.ToBytes(), second = to.Colour.ToBytes();
        var corners = Next();
        corners[0] = new Corner(from.Left, left, solid, first);
        corners[1] = new Corner(from.Right, right, solid, first);
        corners[2] = new Corner(to.Right, right, solid, second);
        corners[3] = new Corner(to.Left, left, solid, second);
    }

    internal void Clear() => Count = 0;

    /// <summary>
    /// Returns the corners of a new quad, to be filled in place. Copying finished corners took longer than computing them.
    /// </summary>
    Span<Corner> Next()
    {
        int at = Count++ * 4;
        if (at == _corners.Length) Array.Resize(ref _corners, at * 2);
        return _corners.AsSpan(at, 4);
    }
}
