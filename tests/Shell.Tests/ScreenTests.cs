using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Shell.Tests;

public sealed class ScreenTests : IDisposable
{
    readonly NodeTree _tree = new() { ScreenSize = new(2000, 1000) };

    public void Dispose() => _tree.Dispose();

    [Theory]
    [InlineData(ScreenOrientation.LandscapeLeft, false, 0, "<0.10, 0.05> <0.98, 0.80>")]
    [InlineData(ScreenOrientation.LandscapeLeft, true, 20, "<0.11, 0.05> <0.89, 0.80>")]
    [InlineData(ScreenOrientation.LandscapeRight, true, 0, "<0.02, 0.05> <0.98, 0.80>")]
    [InlineData(ScreenOrientation.Portrait, true, 0, "<0.10, 0.20> <0.98, 0.80>")]
    [InlineData(ScreenOrientation.PortraitUpsideDown, true, 0, "<0.10, 0.05> <0.98, 0.95>")]
    internal void A_fitter_follows_the_safe_area(ScreenOrientation orientation, bool isSymmetric, float margin, string anchors)
    {
        var node = _tree.Add(new Node("Safe") { new SafeAreaFitter { EnsureNotchSymmetry = isSymmetric, Offset = new(margin, 0) } });
        _tree.Step(0);

        _tree.Main.Scope.Resolve<DeviceScreen>().Simulated = new("Phone", [new(orientation, new Box(.1f, .05f, .98f, .8f))]);
        _tree.Main.Scope.Resolve<DeviceScreen>().Orientation = orientation;
        _tree.Step(0);

        Assert.Equal(anchors, FormattableString.Invariant($"{node.Rect.AnchorMin:0.00} {node.Rect.AnchorMax:0.00}"));
    }

    [Theory]
    [InlineData(1125, 2436, 0)]
    [InlineData(1536, 2048, 1)]
    [InlineData(1000, 1600, 1)]
    [InlineData(999, 1600, 0)]
    public void A_canvas_matches_a_phones_width_and_a_tablets_height(int width, int height, int axis)
    {
        _tree.ScreenSize = new(width, height);
        var node = _tree.Add(new Node("Canvas") { new iPadCanvasScaler(), new Camera() });
        _tree.Step(0);

        Assert.Equal(Scaler.Reference[axis], node.Rect.SizeDelta[axis], tolerance: .01);
    }

    [Fact]
    public void The_shaders_hear_of_the_time_of_day_and_of_the_planes()
    {
        var mask = new SetMaskPlanes(default, new(new(1, 2, 3), new(0, 0, -90)), default, default);
        _tree.Add(new Node("Globals") { new SetDayCycleTime(), mask });
        _tree.Run(12.5f, step: .25f);

        var globals = _tree.Main.Scope.Resolve<ShaderGlobals>();
        Assert.Equal(.25, globals.Numbers["_CyclePosition"], tolerance: .001);
        Assert.Equal(Vector4.UnitY, globals.Vectors["_Plane1Normal"]);
        Assert.Equal(1, globals.Vectors["_Plane2Normal"].X, tolerance: .001);

        mask.Enabled = false;
        Assert.Empty(globals.Vectors);
    }
}
