namespace Gorvash.Engine.Tests.Window;

public sealed class DetailGovernorTests
{
    /// <summary>Each case has the milliseconds that a machine needs for a picture at each detail, from the best to the lowest.</summary>
    [Theory]
    [InlineData(16.7f, 16.7f, 16.7f, 16.7f, Detail.Best)]
    [InlineData(33, 16.7f, 16.7f, 16.7f, Detail.High)]
    [InlineData(200, 80, 35, 25, Detail.Medium)]
    [InlineData(400, 150, 70, 50, Detail.Low)]
    public void Hitches_are_forgiven_but_a_slow_machine_is_not(float best, float high, float medium, float low, Detail expected)
    {
        float[] costs = [best, high, medium, low];
        var governor = new DetailGovernor();

        for (var i = 0; i < 300; i++) governor.Note(i % 20 == 19 ? 300 : costs[(int)governor.Detail]);

        Assert.Equal(expected, governor.Detail);
    }

    /// <summary>
    /// `pictureMs` is the time from one picture to the next. It fits `screenRate` if a machine keeps up with its screen, and is twice as
    /// long if the machine misses every other picture.
    /// </summary>
    [Theory]
    [InlineData(50, 20, Detail.Best)]
    [InlineData(50, 40, Detail.Medium)]
    [InlineData(30, 33.3f, Detail.Best)]
    [InlineData(24, 41.7f, Detail.Best)]
    [InlineData(0, 33, Detail.Medium)]
    public void A_slow_screen_is_no_slow_machine(int screenRate, float pictureMs, Detail expected)
    {
        var governor = new DetailGovernor { ScreenRate = () => screenRate };

        for (var i = 0; i < 300; i++) governor.Note(pictureMs);

        Assert.Equal(expected, governor.Detail);
    }

    /// <summary>The first case is like the start of the game, while the first screens are built. In the last one, all is slow.</summary>
    [Theory]
    [InlineData(150, 10, Detail.Best)]
    [InlineData(20, 13, Detail.Best)]
    [InlineData(20, 60, Detail.High)]
    [InlineData(40, 35, Detail.High)]
    public void Only_slow_drawing_lowers_the_detail(float workMs, float drawingMs, Detail expected)
    {
        var governor = new DetailGovernor();

        for (var i = 0; i < 10; i++) governor.Note(workMs + drawingMs, workMs);

        Assert.Equal(expected, governor.Detail);
    }

    [Fact]
    public void The_detail_comes_back_after_a_busy_spell()
    {
        var governor = new DetailGovernor();
        for (var i = 0; i < 20; i++) governor.Note(30);
        Assert.Equal(Detail.High, governor.Detail);

        for (var i = 0; i < 60 * 25; i++) governor.Note(16.7f);

        Assert.Equal(Detail.Best, governor.Detail);
    }

    [Fact]
    public void The_detail_also_comes_back_after_many_busy_spells()
    {
        var governor = new DetailGovernor();
        for (var spell = 0; spell < 6; spell++)
        {
            for (var i = 0; i < 30; i++) governor.Note(35);
            for (var i = 0; i < 60 * 300; i++) governor.Note(16.7f);
        }

        Assert.Equal(Detail.Best, governor.Detail);
    }

    /// <summary>Each try takes half a second of slow pictures.</summary>
    [Fact]
    public void A_machine_that_is_too_slow_is_seldom_tried_again()
    {
        var governor = new DetailGovernor();
        var slowPictures = 0;
        for (var i = 0; i < 60 * 3600; i++)
        {
            var isTooMuch = governor.Detail == Detail.Best;
            if (isTooMuch) slowPictures++;
            governor.Note(isTooMuch ? 33 : 16.7f);
        }

        Assert.InRange(slowPictures, 1, 100);
    }
}
