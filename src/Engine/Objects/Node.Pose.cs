using System.Numerics;

namespace Gorvash.Engine;

public sealed partial class Node
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 worldMatrix;
    bool worldMatrixIsStale = true;

    /// The poses of the nodes above do not reach it: a studio within a screen that slides and bounces.
    public bool HasOwnSpace { get; init; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { localPosition = value; PoseChanged(); }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set { localRotation = value; PoseChanged(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; PoseChanged(); }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = PoseParent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => PoseParent is null ? localRotation : PoseParent.Rotation * localRotation;
        set => LocalRotation = PoseParent is null ? value : Quaternion.Inverse(PoseParent.Rotation) * value;
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// The local turn about the upright axis in degrees: 0 faces +Z, 90 faces +X.
    public float Yaw
    {
        get
        {
            var forward = Vector3.Transform(Vector3.UnitZ, localRotation);
            return float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z));
        }
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(value));
    }

    public Matrix4x4 LocalMatrix
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(localRotation);
            matrix.X *= localScale.X;
            matrix.Y *= localScale.Y;
            matrix.Z *= localScale.Z;
            matrix.Translation = localPosition;
            return matrix;
        }
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (!worldMatrixIsStale) return worldMatrix;
            worldMatrix = PoseParent is null ? LocalMatrix : LocalMatrix * PoseParent.WorldMatrix;
            worldMatrixIsStale = false;
            return worldMatrix;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, WorldMatrix);

    /// A node scaled to nothing has only one point, its origin.
    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;

    public void ResetPose()
    {
        (localPosition, localRotation, localScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        PoseChanged();
    }

    Node? PoseParent => HasOwnSpace ? null : Parent;

    Vector3 WorldScale => PoseParent is null ? localScale : PoseParent.WorldScale * localScale;

    void KeepWorldPoseUnder(Node parent)
    {
        var above = parent.WorldScale;
        var scale = above.X * above.Y * above.Z == 0 ? localScale : WorldScale / above;
        (localPosition, localRotation, localScale) = (parent.ToLocal(Position), Quaternion.Inverse(parent.Rotation) * Rotation, scale);
    }

    /// Below a stale node all is stale already, so moving a branch many times in a picture costs one walk.
    void PoseChanged()
    {
        if (worldMatrixIsStale) return;
        worldMatrixIsStale = true;
        foreach (var child in children) child.PoseChanged();
    }
}
