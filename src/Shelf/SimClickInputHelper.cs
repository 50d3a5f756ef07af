using System.Numerics;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Shelf;

/// <summary>Turns a press on the arena's floor into a command for the match.</summary>
sealed class SimClickInputHelper(Camera gameplayCamera, Action<Command> send) : Component
{
    protected override void OnUpdate()
    {
        if (!Tree.Input.WasPressed(Key.MouseLeft)) return;

        var fromTopLeft = Tree.Input.Pointer / Tree.ScreenSize;
        if (gameplayCamera.ViewportToGround(new Vector2(fromTopLeft.X, 1 - fromTopLeft.Y), out var place))
            send(new ClickCommand { ClickPosition = new FPVector3(place.X.ToFP(), place.Y.ToFP(), place.Z.ToFP()) });
    }
}
