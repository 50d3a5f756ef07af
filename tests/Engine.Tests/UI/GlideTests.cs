using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

public class GlideTests
{
    [Theory]
    [InlineData(Axis.Horizontal, 10, 5, .5f, 0, 850)]
    [InlineData(Axis.Horizontal, 10, 5, 0, 40, 960)]
    [InlineData(Axis.Vertical, 10, 5, 1, 0, 700)]
    [InlineData(Axis.Vertical, 10, 9, 0, 0, 1500)]
    [InlineData(Axis.Vertical, 2, 1, .5f, 0, 0)]
    public void A_glide_brings_a_node_to_its_place_as_far_as_the_content_goes(
        Axis axis, int items, int item, float place, float margin, float offset)
    {
        var (screen, view) = Track(axis, items);
        view.Offset = 300;

        view.GlideTo(view.OffsetOf(screen[$"Item{item}"], place, margin), .5f).Eased(Ease.OutBack);
        Assert.True(view.IsGliding);
        screen.Tree.Run(.6f);

        Assert.Equal((offset, false), (MathF.Round(view.Offset), view.IsGliding));
    }

    [Fact]
    public void A_finger_takes_over_from_a_glide_whose_end_is_told_all_the_same()
    {
        var (screen, view) = Track(Axis.Horizontal, 10);
        var ended = false;
        view.GlideTo(1000, 1).Eased(Ease.Linear).OnComplete(() => ended = true);
        screen.Tree.Run(.5f);

        screen.Press("View");
        screen.Tree.Run(1);

        Assert.InRange(view.Offset, 500, 540);
        Assert.True(ended);
    }

    static (Screen, ScrollView) Track(Axis axis, int items)
    {
        var content = new Node("Content", Place.TopLeft(Place.Hug, Place.Hug));
        content.Add<LineLayout>(axis == Axis.Horizontal ? new HorizontalLayout() : new VerticalLayout());
        for (var i = 0; i < items; i++) content.Add(new Node($"Item{i}", Place.Item(200, 200)));

        var view = new ScrollView(axis, content);
        return (new Screen(new Node("View", Place.Centre(500, 500)) { view, content }), view);
    }
}
