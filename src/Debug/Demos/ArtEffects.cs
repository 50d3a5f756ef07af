using System.Numerics;

namespace Gorvash.Debug;

/// <summary>Turns its node about each axis by `rotation` degrees a second. The axes are the node's own, or the world's.</summary>
sealed class ObjectRotate(Vector3 rotation, bool inWorldSpace = false) : Component
{
    protected override void OnUpdate()
    {
        var angles = Vector3.DegreesToRadians(rotation * Clock.Delta);
        var turn = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        Node.Rotation = Quaternion.Normalize(inWorldSpace ? turn * Node.Rotation : Node.Rotation * turn);
    }
}

/// <summary>Scales its node up by `growth` a second. It starts from the node's natural size each time it is enabled.</summary>
sealed class ObjectScale(Vector3 growth) : Component
{
    float _seconds;

    protected override void OnUpdate()
    {
        Node.LocalScale = Vector3.One + growth * _seconds;
        _seconds += Clock.Delta;
    }

    protected override void OnDisabled() => _seconds = 0;
}

/// <summary>Slides a tiled picture by `velocity` tiles a second.</summary>
sealed class OffsetMaterial(Image? material, Vector2 velocity) : Component
{
    protected override void OnUpdate()
    {
        if (material is null) return;

        var moved = (material.TileOffset ?? Vector2.Zero) + velocity * Clock.Delta;
        material.TileOffset = new Vector2(moved.X % 1, moved.Y % 1);
    }
}
