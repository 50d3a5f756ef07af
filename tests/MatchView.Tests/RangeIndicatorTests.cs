using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

public sealed class RangeIndicatorTests
{
    [Fact]
    public void The_range_is_a_circle_unless_the_hero_looks_only_ahead()
    {
        using var match = new ShownMatch().Fighting();
        var hero = match.Hero(0);
        var range = match.ViewOf(hero).FindDescendant("Range")!.Require<FloorMarker>();
        Assert.Equal((match.Frame.Get<Detection>(hero).Distance.ToFloat(), 360), (range.Radius, range.Angle));

        match.Frame.Get<Detection>(hero).Angle = 90;
        match.Tree.Run(0.1f);

        Assert.Equal(MarkerShape.Sector, range.Shape);
        Assert.Equal(90, range.Angle);
    }
}
