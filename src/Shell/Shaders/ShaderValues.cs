using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Shell;

/// <summary>A plane that faces up, and is then turned by `Rotation`: degrees about z, x and y, in this order.</summary>
readonly record struct MaskPlane(Vector3 Position, Vector3 Rotation)
{
    public Vector3 Normal => Vector3.Transform(Vector3.UnitY, Rotate.Euler(Rotation));
}

/// <summary>Publishes four planes to the shaders, from its first picture until it is switched off.</summary>
sealed class SetMaskPlanes(MaskPlane first, MaskPlane second, MaskPlane third, MaskPlane fourth) : Component
{
    [Inject] readonly ShaderGlobals _globals = null!;

    readonly MaskPlane[] _planes = [first, second, third, fourth];

    protected override void OnEnabled()
    {
        foreach (var (index, plane) in _planes.Index())
        {
            _globals.Vectors[$"_Plane{index + 1}Position"] = new Vector4(plane.Position, 0);
            _globals.Vectors[$"_Plane{index + 1}Normal"] = new Vector4(plane.Normal, 0);
        }
    }

    protected override void OnDisabled()
    {
        for (var number = 1; number <= _planes.Length; number++)
        {
            _globals.Vectors.Remove($"_Plane{number}Position");
            _globals.Vectors.Remove($"_Plane{number}Normal");
        }
    }
}

/// <summary>Publishes the time of day to the shaders, from 0 to 1.</summary>
sealed class SetDayCycleTime : Component
{
    public const string Global = "_CyclePosition";

    [Inject] readonly ShaderGlobals _globals = null!;

    float _timeElapsed;

    public bool IsAnimated { get; set; } = true;

    public float SecondsPerDay { get; init => field = value > 0 ? value : throw new ArgumentOutOfRangeException(nameof(value)); } = 10;

    public void OnDayProgressChanged(float progress) => _globals.Numbers[Global] = progress;

    protected override void OnUpdate()
    {
        if (!IsAnimated) return;

        _timeElapsed = (_timeElapsed + Clock.Delta) % SecondsPerDay;
        OnDayProgressChanged(_timeElapsed / SecondsPerDay);
    }
}

/// <summary>While enabled, applies a shader of content/shaders to the picture of the camera on its node.</summary>
sealed class CameraImageEffect(string effectMaterial) : Component
{
    [Inject] readonly ContentFiles _files = null!;

    protected override void OnEnabled() =>
        Node.Require<Camera>().Effect = new ImageEffect(File.ReadAllText(_files.PathOf($"shaders/{effectMaterial}.glsl")));

    protected override void OnDisabled() => Node.Get<Camera>()?.Effect = null;
}

/// <summary>
/// Turns its node about the node's own axes, in degrees a second. It turns in fixed steps, so the frame rate doesn't change the result.
/// </summary>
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
