using System.Numerics;

namespace Gorvash.Engine;

public sealed partial class Node
{
    Vector3 _localPosition;
    Quaternion _localRotation = Quaternion.Identity;
    Vector3 _localScale = Vector3.One;
    Matrix4x4 _worldMatrix;
    bool _worldMatrixIsStale = true;

    /// <summary>
    /// If true, the poses of the nodes above don't affect this node. For a `Studio` in a screen that slides and bounces, for example.
    /// </summary>
    public bool HasOwnSpace { get; init; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (value == _localPosition) return;
            _localPosition = value;
            PoseChanged();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (value == _localRotation) return;
            _localRotation = value;
            PoseChanged();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (value == _localScale) return;
            _localScale = value;
            PoseChanged();
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = PoseParent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => PoseParent is null ? _localRotation : PoseParent.Rotation * _localRotation;
        set => LocalRotation = PoseParent is null ? value : Quaternion.Inverse(PoseParent.Rotation) * value;
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>The local turn about the upright axis in degrees: 0 faces +Z, 90 faces +X.</summary>
    public float Yaw
    {
        get
        {
            var forward = Vector3.Transform(Vector3.UnitZ, _localRotation);
            return float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z));
        }
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(value));
    }

    public Matrix4x4 LocalMatrix
    {
        get
        {
            var matrix = Matrix4x4.CreateFromQuaternion(_localRotation);
            matrix.X *= _localScale.X;
            matrix.Y *= _localScale.Y;
            matrix.Z *= _localScale.Z;
            matrix.Translation = _localPosition;
            return matrix;
        }
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (!_worldMatrixIsStale) return _worldMatrix;
            _worldMatrix = PoseParent is null ? LocalMatrix : LocalMatrix * PoseParent.WorldMatrix;
            _worldMatrixIsStale = false;
            return _worldMatrix;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, WorldMatrix);

    /// <summary>Converts a point from world to local space. Returns zero for a node that is scaled to 0.</summary>
    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;

    public void ResetPose()
    {
        _localPosition = Vector3.Zero;
        _localRotation = Quaternion.Identity;
        _localScale = Vector3.One;
        PoseChanged();
    }

    Node? PoseParent => HasOwnSpace ? null : Parent;

    Vector3 WorldScale => PoseParent is null ? _localScale : PoseParent.WorldScale * _localScale;

    void KeepWorldPoseUnder(Node parent)
    {
        var above = parent.WorldScale;
        var scale = above.X * above.Y * above.Z == 0 ? _localScale : WorldScale / above;
        _localPosition = parent.ToLocal(Position);
        _localRotation = Quaternion.Inverse(parent.Rotation) * Rotation;
        _localScale = scale;
    }

    /// <summary>
    /// Marks the world matrices of this node and all nodes below it as stale. Stops at a stale node, since all nodes below it are stale
    /// already. So moving a branch many times in a picture costs only one walk through it.
    /// </summary>
    void PoseChanged()
    {
        if (_worldMatrixIsStale) return;
        _worldMatrixIsStale = true;
        foreach (var child in _children) child.PoseChanged();
    }
}
