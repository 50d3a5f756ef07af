using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Workshop.Shaders;

/// It faces up, until it is turned by so many degrees about z, x and y.
readonly record struct MaskPlane(Vector3 Position, Vector3 Rotation)
{
    public Vector3 Normal => Vector3.Transform(Vector3.UnitY, Rotate.Euler(Rotation));
}

/// Publishes four planes to the shaders, from its first picture until it is switched off.
sealed class SetMaskPlanes(MaskPlane first, MaskPlane second, MaskPlane third, MaskPlane fourth) : Component
{
    readonly MaskPlane[] _planes = [first, second, third, fourth];
    Dictionary<string, Vector4> _globals = null!;

    protected override void OnEnabled()
    {
        _globals = Tree.Service<ShaderGlobals>().Vectors;
        foreach (var (index, plane) in _planes.Index())
        {
            _globals[$"_Plane{index + 1}Position"] = new Vector4(plane.Position, 0);
            _globals[$"_Plane{index + 1}Normal"] = new Vector4(plane.Normal, 0);
        }
    }

    protected override void OnDisabled()
    {
        for (var number = 1; number <= _planes.Length; number++)
        {
            _globals.Remove($"_Plane{number}Position");
            _globals.Remove($"_Plane{number}Normal");
        }
    }
}
