using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look.Tests;

public sealed class VisibilityTests
{
    readonly NodeTree _tree = new();
    readonly CanvasGroup _content = new();

    [Theory]
    [InlineData(400)]
    [InlineData(2000)]
    public void A_slide_starts_just_above_the_window_and_always_comes_to_rest_where_it_was_laid_out(float height)
    {
        var slide = new SlideFromTopUIAnimation { Content = _content };
        var node = Stage(slide, Place.Centre(600, height).Moved(100, 50));
        var resting = node.Rect.InWindow;

        slide.Show();
        _tree.Step(.00001f);
        Assert.Equal(_tree.ScreenSize.Y, node.Rect.InWindow.Min.Y, tolerance: 1);
        _tree.Step(.05f);
        slide.Hide().Complete();
        Assert.Equal((resting, 0), (node.Rect.InWindow, _content.Alpha));

        slide.Show().Complete();
        Assert.Equal((resting, 1), (node.Rect.InWindow, _content.Alpha));
    }

    [Fact]
    public void A_hide_ends_the_show_that_it_interrupts()
    {
        var showUp = new ShowUpUIAnimation { Content = _content };
        var node = Stage(showUp, Place.Centre(600, 400));

        var show = showUp.Show();
        _tree.Step(.05f);
        showUp.Hide();
        for (var i = 0; i < 10; i++) _tree.Step(.05f);

        Assert.Equal((false, 0, Vector3.Zero), (show.IsActive, _content.Alpha, node.LocalScale));
    }

    Node Stage(UIVisibilityAnimationBase animation, Place place)
    {
        var node = new Node("Content", place) { _content };
        _tree.Add(new Node("Screen") { new Canvas(), animation, node });
        _tree.Step(.01f);
        return node;
    }
}
