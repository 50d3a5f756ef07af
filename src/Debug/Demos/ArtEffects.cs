using System.Numerics;

namespace Gorvash.Debug;

/// <summary>Turns its node, by so many degrees a second about each axis: the world's, or its own.</summary>
sealed class ObjectRotate(Vector3 rotation, bool inWorldSpace = false) : Component
{
    protected override void OnUpdate()
    {
        var angles = Vector3.DegreesToRadians(rotation * Clock.Delta);
        var turn = Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
        Node.Rotation = Quaternion.Normalize(inWorldSpace ? turn * Node.Rotation : Node.Rotation * turn);
    }
}

/// <summary>Lets its node grow by so much a second, from its natural size each time that it is enabled.</summary>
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

/// <summary>Slides a tiled picture, by so many tiles a second.</summary>
sealed class OffsetMaterial(Image? material, Vector2 velocity) : Component
{
    protected override void OnUpdate()
    {
        if (material is null) return;

        var moved = (material.TileOffset ?? Vector2.Zero) + velocity * Clock.Delta;
        material.TileOffset = new Vector2(moved.X % 1, moved.Y % 1);
    }
}
