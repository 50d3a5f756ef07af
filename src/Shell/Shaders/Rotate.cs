using System.Numerics;

namespace Gorvash.Workshop.Shaders;

/// Spins its node about its own axes, in degrees a second. The steps are fixed, so the frame rate doesn't change its path.
sealed class Rotate(Vector3 axis, float rotationSpeed) : Component
{
    const float Step = .02f;

    float _owed;

    public static Quaternion Euler(Vector3 degrees)
    {
        var radians = Vector3.DegreesToRadians(degrees);
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    protected override void OnUpdate()
    {
        for (_owed += Clock.Delta; _owed >= Step; _owed -= Step)
            Node.LocalRotation = Quaternion.Normalize(Node.LocalRotation * Euler(axis * rotationSpeed * Step));
    }
}
