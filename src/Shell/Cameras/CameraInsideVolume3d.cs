using System.Numerics;

namespace Gorvash.Shell;

/// <summary>Keeps the camera itself, and not what it sees, between four walls.</summary>
sealed class CameraInsideVolume3d : CameraBounds3d
{
    Plane[]? _volumePlanes;

    /// <summary>The walls, which are read only when the camera is initialised.</summary>
    public (Node Left, Node Right, Node Bottom, Node Top)? Walls { get; init; }

    /// <summary>Left, right, bottom, top. Their normals point outwards.</summary>
    public void SetVolumePlanes(Plane[] planes) => _volumePlanes = planes;

    public void SetVolumePlanesFromTransforms(Node left, Node right, Node bottom, Node top) =>
        _volumePlanes = [Wall(left, -Vector3.UnitX), Wall(right, Vector3.UnitX), Wall(bottom, -Vector3.UnitZ), Wall(top, Vector3.UnitZ)];

    public override eSide RefreshBounds() => _volumePlanes is [var left, var right, var bottom, var top]
        ? Past(left, eSide.Left) | Past(right, eSide.Right) | Past(bottom, eSide.Down) | Past(top, eSide.Up)
        : eSide.None;

    protected override void InitializeInternal()
    {
        if (Walls is var (left, right, bottom, top)) SetVolumePlanesFromTransforms(left, right, bottom, top);
    }

    static Plane Wall(Node node, Vector3 outwards)
    {
        var normal = Vector3.Transform(outwards, node.Rotation);
        return new Plane(normal, -Vector3.Dot(normal, node.Position));
    }

    eSide Past(Plane wall, eSide side) => If(side, Plane.DotCoordinate(wall, Node.Position));
}
