using Gorvash.Engine.World;

namespace Gorvash.Engine.Tests.World;

public sealed class FloorPainterTests
{
    /// <summary>
    /// A slow machine needs a second to bake a floor. That must not happen again whenever a match grows calm and the detail rises.
    /// </summary>
    [Theory]
    [InlineData(540)]
    [InlineData(720)]
    [InlineData(1080)]
    public void A_floor_baked_at_low_detail_does_for_a_higher_one(int height)
    {
        var baked = FloorPainter.PerUnit(Quality.Low, height);

        Assert.True(FloorPainter.PerUnit(Quality.High, height) <= baked * FloorPainter.BakedAgainAt);
    }
}
