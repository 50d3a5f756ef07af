namespace Gorvash.Menus.Tests;

public sealed class BarStretchTests
{
    [Theory]
    [InlineData(20, 70, "20-70/100")]
    [InlineData(20, 100, "20-100/100")]
    [InlineData(80, 340, "80-100/100 0-200/200 0-40/50")]
    [InlineData(340, 900, "40-50/50")]
    [InlineData(70, 70, "")]
    public void The_bar_fills_once_for_each_level_that_the_points_pass(int before, int now, string expected)
    {
        var stretches = BarStretch.Between(before, now, LevelAt);

        Assert.Equal(expected, string.Join(' ', stretches.Select(stretch => $"{stretch.From}-{stretch.To}/{stretch.Max}")));
    }

    /// <summary>Three levels, and then a last one that needs no more points.</summary>
    static ProgressBarUIModel LevelAt(int points) => points switch
    {
        < 100 => new(points, 100),
        < 300 => new(points - 100, 200),
        < 350 => new(points - 300, 50),
        _ => new(points - 350, 0),
    };
}
