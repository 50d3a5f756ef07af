using System.Numerics;

namespace Gorvash.Workshop;

/// A drag across its node turns the target about its own upright axis, a degree for each unit.
sealed class RotateTargetByTouch(Node target) : Component, IDragHandler
{
    void IDragHandler.OnDrag(PointerEvent pointer) =>
        target.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(-pointer.Delta.X));
}
