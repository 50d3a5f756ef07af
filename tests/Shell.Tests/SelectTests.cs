using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Shell.Tests;

public sealed class SelectTests : ISelectServiceEventsListener
{
    readonly List<string> _selected = [];

    void ISelectServiceEventsListener.OnSceneObjectSelected(Node sceneObject) => _selected.Add(sceneObject.Name);

    [Theory]
    [InlineData("", 0, "near")]
    [InlineData("near", 0, "near")]
    [InlineData("far", 0, "")]
    [InlineData("", 30, "")]
    public void A_tap_selects_the_nearest_thing_if_the_filter_lets_it(string filter, float dragged, string selected)
    {
        using var tree = new NodeTree();
        var (camera, select) = (new Camera(), new SelectService(tree, tree.Main.Scope.Resolve<UIStage>(), this));
        tree.Add(new Node("Camera") { camera, select });
        camera.Aim(Vector3.Zero, pitch: 0, distance: 10);
        foreach (var (name, depth) in ((string, float)[])[("far", 5), ("near", 0), ("behind", -20)])
        {
            var node = new Node(name) { new TapTarget(1) };
            node.LocalPosition = new Vector3(0, 2, depth);
            tree.Add(node);
        }

        select.Initialize();
        select.Lock(filter);
        var shown = camera.WorldToViewport(new Vector3(0, 1.7f, 0));
        var pixel = new Vector2(shown.X, 1 - shown.Y) * tree.ScreenSize;
        tree.Input.MovePointer(pixel + new Vector2(dragged, 0));
        tree.Input.Press(Key.MouseLeft);
        tree.Step(0.1f);
        tree.Input.MovePointer(pixel);
        tree.Input.Release(Key.MouseLeft);
        tree.Step(0.1f);

        Assert.Equal(selected, string.Concat(_selected));
    }
}
