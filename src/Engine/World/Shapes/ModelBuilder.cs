using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>
/// Joins shapes into one mesh. Each shape remains a separate part: parts shade each other, and a thin line of ink is drawn between them.
/// </summary>
public sealed class ModelBuilder
{
    readonly List<Part> _parts = [];
    readonly List<Mesh.Shine> _shines = [];
    readonly Mesh.Joint[] _joints = new Mesh.Joint[Posture.MostJoints];
    readonly Vector3? _seenFrom;
    Matrix4x4 _frame = Matrix4x4.Identity;
    int _joint, _lastJoint;

    internal ModelBuilder(Fineness fineness, Vector3? seenFrom = null) => (Fineness, _seenFrom) = (fineness, seenFrom);

    /// <summary>The fineness of the mesh that is being built. If it is `Coarse`, a recipe may leave out small details.</summary>
    public Fineness Fineness { get; }

    /// <summary>Moves, turns and scales everything that is added until the end of the `using`. Turns are in degrees.</summary>
    public Step At(float x, float y, float z, float turnX = 0, float turnY = 0, float turnZ = 0, float size = 1)
    {
        var step = new Step(this, _frame, _joint);
        _frame = Matrix4x4.CreateScale(size) * Sums.Turn(new Vector3(turnX, turnY, turnZ)) * Matrix4x4.CreateTranslation(x, y, z) * _frame;
        return step;
    }

    /// <summary>
    /// Creates a joint that moves everything that is added until the end of the `using`.
    /// It turns about the pivot, and its parent is the joint of the enclosing `using`.
    /// </summary>
    public Step Joint(int number, Vector3 pivot)
    {
        if (number <= _joint || number >= Posture.MostJoints)
            throw new ArgumentOutOfRangeException(nameof(number),
                $"Joint {number} must be above its parent {_joint} and below {Posture.MostJoints}.");

        var step = new Step(this, _frame, _joint);
        _joints[number] = new Mesh.Joint(_joint, Vector3.Transform(pivot, _frame));
        _lastJoint = Math.Max(_lastJoint, _joint = number);
        return step;
    }

    /// <summary>Lets a joint that exists already move everything that is added until the end of the `using`.</summary>
    public Step Joint(int number)
    {
        var step = new Step(this, _frame, _joint);
        _joint = number;
        return step;
    }

    public readonly struct Step(ModelBuilder model, Matrix4x4 frame, int joint) : IDisposable
    {
        public void Dispose() => (model._frame, model._joint) = (frame, joint);
    }

    public void Add(params ReadOnlySpan<Shape> shapes)
    {
        foreach (var shape in shapes)
            _parts.Add(new Part(shape, _frame, _parts.Count, _joint, _joints[_joint].Parent, _seenFrom));
    }

    public void AddHalo(float x, float y, float z, float radius, string colour, float strength) =>
        _shines.Add(
            new Mesh.Shine(_joint, Vector3.Transform(new Vector3(x, y, z), _frame), radius, new Vector4(Sums.Rgb(colour), strength)));

    internal Mesh Finish(float cell, bool isMirrored)
    {
        var bulks = _parts.SelectMany(part => part.Bulks()).ToArray();
        foreach (var part in _parts) part.Shade(bulks);

        var cells = _parts.GroupBy(part => cell <= 0 ? default : (MathF.Floor(part.Low.X / cell), MathF.Floor(part.Low.Z / cell)));
        var pieces = cells.SelectMany(Pieces).ToArray();
        if (isMirrored)
            foreach (var piece in pieces) piece.TurnInsideOut();
        return new Mesh(pieces, _joints[..(_lastJoint + 1)], [.. _shines]) { IsMirrored = isMirrored };
    }

    /// <summary>Joins parts into as few pieces as 16-bit indices allow.</summary>
    static IEnumerable<Mesh.Piece> Pieces(IEnumerable<Part> parts)
    {
        List<Part> held = [];
        int corners = 0;
        foreach (var part in parts)
        {
            if (corners + part.Corners.Count > ushort.MaxValue)
            {
                yield return Join(held);
                (held, corners) = ([], 0);
            }
            held.Add(part);
            corners += part.Corners.Count;
        }
        yield return Join(held);
    }

    static Mesh.Piece Join(List<Part> parts)
    {
        // The lists get their final size at once: growing them would leave several times as much garbage.
        var corners = new List<Mesh.Corner>(parts.Sum(part => part.Corners.Count));
        var indices = new List<ushort>(parts.Sum(part => part.Indices.Count));
        int outlined = 0;
        foreach (var part in parts.OrderByDescending(part => part.Outlined))
        {
            foreach (int index in part.Indices) indices.Add((ushort)(corners.Count + index));
            corners.AddRange(part.Corners);
            if (part.Outlined) outlined = indices.Count;
        }
        return new Mesh.Piece([.. corners], [.. indices], outlined,
            parts.Select(part => part.Low).Aggregate(Vector3.Min), parts.Select(part => part.High).Aggregate(Vector3.Max));
    }
}
