/*
 * Checks two helpers for scenes: debug lines that vanish after one picture, and a manager that
 * switches objects on and off around a navigation mesh bake. Both work on a node tree that is made
 * anew for each test.
 */
using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.Shelf.Tests;

public sealed class SceneAidTests : IDisposable
{
    readonly NodeTree _tree = new();

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void A_debug_line_lasts_one_picture()
    {
        var lines = _tree.Main.Scope.Resolve<DebugLines>();
        lines.DrawLine(Vector3.UnitX, Vector3.One);
        // A line without length draws nothing, so only the first one is counted.
        lines.DrawLine(Vector3.One, Vector3.One);
        Assert.Equal(1, DrawnBands());

        _tree.Step(.02f);
        Assert.Equal(0, DrawnBands());
    }

    [Fact]
    public void What_is_there_for_a_bake_goes_after_it()
    {
        // Everything starts in the state opposite to the one the bake needs, so each switch in
        // OnPreBake shows.
        var blocker = _tree.Add(new Node("Blocker") { Active = false });
        var bush = _tree.Add(new Node("Bush"));
        var floor = _tree.Add(new Node("Floor")).Add(new Shadow(1) { Enabled = false });
        var manager = new SimNavMeshBakeSceneManager { PreBakeObjects = [blocker], PostBakeObjects = [bush], HiddenRenderers = [floor] };

        manager.OnPreBake();
        Assert.Equal((true, false, true), (blocker.Active, bush.Active, floor.IsRunning));

        manager.OnPostBake();
        Assert.Equal((false, true, false), (blocker.Active, bush.Active, floor.IsRunning));
        // Only the renderer is switched off again; its node stays active.
        Assert.True(floor.Node.Active);
    }

    /// <summary>
    /// Draws the running visuals into a sketch by hand, without advancing the tree, so counting
    /// does not use up the line's one picture.
    /// </summary>
    int DrawnBands()
    {
        var sketch = new Sketch();
        foreach (var visual in _tree.Running<Visual>()) visual.Draw(sketch);
        return sketch.Air.Count;
    }
}
