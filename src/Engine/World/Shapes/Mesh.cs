using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.World;

/// <summary>A built model: triangles in the graphics card's format, the joints that move them, and the lights that belong to it.</summary>
public sealed class Mesh
{
    /// <summary>Joint 0 is the whole model. A parent comes before its children.</summary>
    public readonly record struct Joint(int Parent, Vector3 Pivot);

    /// <summary>A halo that a model has around a point, such as an eye or the opening of its head.</summary>
    public readonly record struct Shine(int Joint, Vector3 At, float Radius, Vector4 Colour);

    /// <summary>A part of a mesh that one call draws. The first `Outlined` indices are the triangles that have an outline.</summary>
    internal sealed class Piece(Corner[] corners, ushort[] indices, int outlined, Vector3 low, Vector3 high)
    {
        public readonly Corner[] Corners = corners;
        public readonly ushort[] Indices = indices;
        public readonly int Outlined = outlined;
        public readonly Vector3 Low = low, High = high;

        /// <summary>Reverses the triangles. Otherwise, a piece that is drawn mirrored would show its inside.</summary>
        public void TurnInsideOut()
        {
            for (int i = 0; i < Indices.Length; i += 3) (Indices[i], Indices[i + 1]) = (Indices[i + 1], Indices[i]);
        }
    }

    /// <summary>
    /// A corner in the graphics card's format. Signed bytes stand for values from -1 to 1, the others for 0 to 1.
    /// Only `Part`, `Joint` and `Parent` are plain numbers.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    internal struct Corner
    {
        /// <summary>How far a `Sway` of 1 moves, in units.</summary>
        public const float FullSway = 0.25f;

        public Vector3 Place;
        public sbyte NormalX, NormalY, NormalZ, Sway;
        public sbyte OutwardX, OutwardY, OutwardZ, Line;
        public byte Red, Green, Blue, Openness;
        public byte Glow, Gloss, Part, Slack;
        public byte Joint, Parent, Unused1, Unused2;
    }

    internal Mesh(Piece[] pieces, Joint[] joints, Shine[] shines)
    {
        Pieces = pieces;
        Joints = joints;
        Shines = shines;
        if (pieces.Length == 0) return;
        Low = pieces.Select(piece => piece.Low).Aggregate(Vector3.Min);
        High = pieces.Select(piece => piece.High).Aggregate(Vector3.Max);
    }

    internal Piece[] Pieces { get; }
    public Joint[] Joints { get; }

    /// <summary>Whether the mesh is drawn with left and right exchanged. This is done after its joints have moved.</summary>
    public bool IsMirrored { get; init; }

    public Shine[] Shines { get; }

    /// <summary>The lower corner of the mesh's bounding box, in the rest pose. `High` is the upper one.</summary>
    public Vector3 Low { get; }
    public Vector3 High { get; }

    public IEnumerable<Vector3> Places => Pieces.SelectMany(piece => piece.Corners).Select(corner => corner.Place);
    public int Triangles => Pieces.Sum(piece => piece.Indices.Length) / 3;
}
