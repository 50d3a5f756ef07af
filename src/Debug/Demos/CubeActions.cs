using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Debug;

/// <summary>Turns the cube about one of its own axes, by `Speed` degrees in each update.</summary>
abstract class TurnCube(Vector3 axis) : FsmStateAction
{
    public FsmVariable<Node?> Cube { get; set; } = new(null);
    public FsmVariable<float> Speed { get; set; } = new(0);

    public override void OnEnter() { }

    public override void OnUpdate()
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(Speed.Value));
        if (Cube.Value is { } cube) cube.LocalRotation = Quaternion.Normalize(cube.LocalRotation * turn);
    }
}

sealed class AnimateHorizontal() : TurnCube(Vector3.UnitY);

sealed class AnimateVertical() : TurnCube(Vector3.UnitX);

sealed class Reset : InstantAction
{
    public FsmVariable<Node?> Cube { get; set; } = new(null);

    protected override void Act() => Cube.Value?.LocalRotation = Quaternion.Identity;
}

sealed class SetRandomMaterialColor(Random chance) : InstantAction
{
    public FsmVariable<Node?> Cube { get; set; } = new(null);

    protected override void Act() => Cube.Value?.Require<ModelRenderer>().Material.TintColor =
        new Colour(chance.NextSingle(), chance.NextSingle(), chance.NextSingle());
}

sealed class GoToChild : InstantAction
{
    public FsmVariable<Node?> ChildObject { get; set; } = new(null);

    protected override void Act() => ChildObject.Value?.Require<Fsm>().Enable();
}
