using System.Numerics;

namespace Gorvash.Engine.World;

/// Melts shapes into one mesh, each still known as a part: parts shade each other, and thin ink runs between them.
public sealed class ModelBuilder
{
    readonly List<Part> parts = [];
    readonly List<Mesh.Shine> shines = [];
    readonly Mesh.Joint[] joints = new Mesh.Joint[Posture.MostJoints];
    Matrix4x4 frame = Matrix4x4.Identity;
    int joint, lastJoint;

    internal ModelBuilder(Fineness fineness) => Fineness = fineness;

    /// A recipe may leave out trifles when this is coarse.
    public Fineness Fineness { get; }

    /// Everything added until the end of the `using` sits in this place and turn.
    public Step At(float x, float y, float z, float turnX = 0, float turnY = 0, float turnZ = 0, float size = 1)
    {
        var step = new Step(this, frame, joint);
        frame = Matrix4x4.CreateScale(size) * Sums.Turn(new Vector3(turnX, turnY, turnZ)) * Matrix4x4.CreateTranslation(x, y, z) * frame;
        return step;
    }

    /// Everything added until the end of the `using` moves with this joint, which turns about the pivot and hangs on the joint around it.
    public Step Joint(int number, Vector3 pivot)
    {
        if (number <= joint || number >= Posture.MostJoints)
            throw new ArgumentOutOfRangeException(nameof(number),
                $"Joint {number} must be above its parent {joint} and below {Posture.MostJoints}.");

        var step = new Step(this, frame, joint);
        joints[number] = new Mesh.Joint(joint, Vector3.Transform(pivot, frame));
        lastJoint = Math.Max(lastJoint, joint = number);
        return step;
    }

    /// Goes back to a joint that has been set up before.
    public Step Joint(int number)
    {
        var step = new Step(this, frame, joint);
        joint = number;
        return step;
    }

    public readonly struct Step(ModelBuilder model, Matrix4x4 frame, int joint) : IDisposable
    {
        public void Dispose() => (model.frame, model.joint) = (frame, joint);
    }

    public void Add(params ReadOnlySpan<Shape> shapes)
    {
        foreach (var shape in shapes) parts.Add(new Part(shape, frame, parts.Count, joint, joints[joint].Parent));
    }

    public void AddHalo(float x, float y, float z, float radius, string colour, float strength) =>
        shines.Add(new Mesh.Shine(joint, Vector3.Transform(new Vector3(x, y, z), frame), radius, new Vector4(Sums.Rgb(colour), strength)));

    internal Mesh Finish(float cell)
    {
        var bulks = parts.SelectMany(part => part.Bulks()).ToArray();
        foreach (var part in parts) part.Shade(bulks);

        var cells = parts.GroupBy(part => cell <= 0 ? default : (MathF.Floor(part.Low.X / cell), MathF.Floor(part.Low.Z / cell)));
        return new Mesh([.. cells.SelectMany(Pieces)], joints[..(lastJoint + 1)], [.. shines]);
    }

    /// As few as indices of sixteen bits allow.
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
        List<Mesh.Corner> corners = [];
        List<ushort> indices = [];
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
