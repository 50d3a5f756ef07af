/*
 * Plays through the FsmDemo scene with mouse clicks and checks that the buttons reach the state
 * machine whose turn it is, judged by the cube's rotation, its colour and the machines' reported
 * states.
 */
using System.Numerics;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.MatchView;

namespace Gorvash.Debug.Tests;

public sealed class FsmDemoTests
{
    [Fact]
    public void The_buttons_go_to_whichever_machine_has_the_turn()
    {
        using var tree = Showroom.NewTree();
        var demo = new FsmDemo();
        var scene = tree.LoadScene(demo.Name, SceneMode.Single, demo.Install, demo.Build).Root;
        var (cube, main) = (scene.Find("Cube")!, scene.Find("Main")!.Require<Fsm>());
        var paint = cube.Require<ModelRenderer>().Material;
        var colour = paint.TintColor;

        // Three frames of a sixtieth of a second turn the cube by 15 degrees, or 5 a frame.
        tree.Run(3 / 60f);
        Assert.Equal(15, cube.Yaw, tolerance: .01f);

        Click(Key.MouseMiddle);
        Assert.Equal((Quaternion.Identity, "Still"), (cube.LocalRotation, main.ActiveStateName));

        // The right button passes the turn to "Child", so the left click after it recolours and
        // tilts the cube. A second right click returns the turn to "Main", which spins again.
        Click(Key.MouseRight);
        Click(Key.MouseLeft);
        Assert.Equal("Child", main.FsmEnabled);
        Assert.NotEqual(colour, paint.TintColor);
        Assert.NotEqual(0, cube.LocalRotation.X);

        Click(Key.MouseRight);
        Assert.Equal(("Main", "Spinning"), (main.FsmEnabled, main.ActiveStateName));

        // Press and release come before the run, so the frames that follow see a complete click.
        void Click(Key button)
        {
            tree.Input.Press(button);
            tree.Input.Release(button);
            tree.Run(3 / 60f);
        }
    }
}
