using Gorvash.Engine;

namespace Gorvash.Shelf.Tests;

public sealed class ColourDistanceTests
{
    [Fact]
    public void Distances_are_those_of_the_standard()
    {
        Colour black = new(0, 0, 0, 1), red = new(1, 0, 0, 1);

        Assert.Equal(510, red.Distance(Colour.White));
        Assert.Equal(100, black.ColorDistance(Colour.White), .1);

        // Red has a lightness of 53.2 and a chroma of 104.6, which weighs less when it is the first colour's.
        Assert.Equal(117.3, black.ColorDistance(red), .1);
        Assert.Equal(56.3, red.ColorDistance(black), .1);
    }
}
