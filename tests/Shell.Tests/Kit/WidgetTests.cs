using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.MatchView;

namespace Gorvash.Shell.Tests;

public sealed class WidgetTests : IDisposable
{
    readonly NodeTree _tree = Showroom.NewTree();

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void A_button_shows_that_it_is_off_and_clicks_with_its_own_sound_once_it_is_on()
    {
        var grey = new UIMaterial(Grey: 1);
        var button = new ButtonBase
        {
            SoundName = Sounds.ClickPremium,
            Colours = (Theme.Gain, Theme.Coral),
            Materials = (default, grey),
        };
        var node = Buttons.Of(button, "Buy", Theme.Violet, Place.Centre(300, 100));
        button.Interactable = false;
        Show(node).Initialize();
        List<string> heard = [];
        _tree.Main.Scope.Resolve<Mixer>().Started += (name, _) => heard.Add(name);

        Drag(node, right: 0);
        Assert.Equal((Theme.Coral, grey), (button.Background.Colour, button.Background.Material));

        button.Interactable = true;
        Drag(node, right: 0);
        Assert.Equal((Theme.Gain, default), (button.Background.Colour, button.Background.Material));
        Assert.Equal([Sounds.ClickPremium], heard);
    }

    [Fact]
    public void A_drag_turns_a_tilted_target_about_its_own_axis()
    {
        var target = _tree.Add(new Node("Toy") { LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2) });
        var pad = new Node("Pad", Place.Centre(600, 600)) { new RotateTargetByTouch(target) };
        _tree.Add(new Node("Screen") { new Canvas(), pad });

        Drag(pad, right: 90);

        Assert.Equal(0, Vector3.Distance(-Vector3.UnitX, Vector3.Transform(Vector3.UnitY, target.LocalRotation)), .001f);
        Assert.Equal(0, Vector3.Distance(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, target.LocalRotation)), .001f);
    }

    [Theory]
    [InlineData(999, "999")]
    [InlineData(250e6, "250 million")]
    [InlineData(5e9, "5 billion")]
    [InlineData(2e63, "2 vigintillion")]
    [InlineData(7e120, "7 noventrigintillion")]
    [InlineData(2e123, "a lot")]
    public void A_large_number_has_its_name(double value, string words) =>
        Assert.Equal(words, value.ToLongInUnit(_tree.Main.Scope.Resolve<Texts>()));

    [Fact]
    public void A_held_repeat_button_clicks_at_once_then_waits_then_hurries_and_pulses_each_time()
    {
        var button = new ButtonRepeatable();
        Show(Buttons.Of(button, "More", Theme.Violet, Place.Centre(96, 96))).Initialize();
        _tree.Step(.02f);
        _tree.Input.MovePointer(button.Node.Rect.InWindow.Centre);
        _tree.Input.Press(Key.MouseLeft);

        _tree.Run(.45f);
        Assert.Equal((1, .9f), (button.ClicksCount, button.Background.Node.LocalScale.X));
        _tree.Run(.1f);
        Assert.NotEqual(.9f, button.Background.Node.LocalScale.X);
        _tree.Run(5);
        var before = button.ClicksCount;
        _tree.Run(1);

        Assert.InRange(button.ClicksCount - before, 15, 20);

        _tree.Input.Release(Key.MouseLeft);
        _tree.Run(.5f);
        Assert.Equal(1, button.Background.Node.LocalScale.X);
    }

    BaseWidget Show(Node node)
    {
        _tree.Add(new Node("Screen") { new Canvas(), node });
        return node.Require<BaseWidget>();
    }

    void Drag(Node node, float right)
    {
        _tree.Step(.02f);
        var centre = node.Rect.InWindow.Centre;
        _tree.Input.MovePointer(centre);
        _tree.Input.Press(Key.MouseLeft);
        _tree.Step(.02f);
        _tree.Input.MovePointer(centre + Vector2.UnitX * right);
        _tree.Step(.02f);
        _tree.Input.Release(Key.MouseLeft);
        _tree.Run(.5f);
    }
}
