/*
 * Checks geometry, random and table helpers against numbers worked out by hand. Fixed-point
 * results are compared within small tolerances, and raw values are divided by 65536 to get
 * ordinary numbers.
 */
using static Gorvash.Sim.Tests.ShootingRange;

namespace Gorvash.Sim.Tests;

public class GeometryTests
{
    /// <summary>
    /// From the origin, a circle at (3, 1) with radius 1 is touched at (3, 0) on the right and
    /// (2.4, 1.8) on the left. A negative radius swaps the two sides. With the origin inside the
    /// circle, both points are (-1, 0) and the result is still true.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 1, 3, 0, 2.4, 1.8)]
    [InlineData(3, 1, -1, 2.4, 1.8, 3, 0)]
    [InlineData(3, 0, 1, 2.667, -0.943, 2.667, 0.943)]
    [InlineData(1, 0, 2, -1, 0, -1, 0)]
    [InlineData(32767, 32767, 1, 32767.707, 32766.293, 32766.293, 32767.707)]
    public void Tangents_from_the_origin(int x, int y, int radius, double rightX, double rightY, double leftX, double leftY)
    {
        Assert.True(FPVector2Helpers.CalculateTangents(default, new(x, y), radius, out var right, out var left));
        Assert.True(FPVector2.Distance(right, new(Number(rightX), Number(rightY))) < Number(0.005), $"{right}");
        Assert.True(FPVector2.Distance(left, new(Number(leftX), Number(leftY))) < Number(0.005), $"{left}");
    }

    /// <summary>
    /// From (1, 3) to (3, 4) is the direction (2, 1), at 26.565 degrees. Facing up is 90, so the
    /// angle is 26.565 - 90 = -63.435, and clockwise is negative. A zero facing gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1, -63.435)]
    [InlineData(0, -1, 116.565)]
    [InlineData(0, 0, 0)]
    public void Angles_are_signed_degrees(int facingX, int facingY, double degrees) =>
        Assert.Equal(degrees, FPVector2Helpers.CalculateAngleSigned(new(1, 3), new(facingX, facingY), new(3, 4)).Raw / 65536.0, 0.02);

    /// <summary>
    /// From 3 to -3 the short way crosses pi, and half of it ends there. Pi and -pi are the same
    /// heading, hence the absolute value. A share of 2 acts like 1, and 7 comes back as 7 - 2 pi.
    /// </summary>
    [Theory]
    [InlineData(3, -3, 0.5, 3.1416)]
    [InlineData(7, 1, 0, 0.7168)]
    [InlineData(0, 1, 2, 1)]
    public void Headings_turn_the_short_way(int from, int to, double share, double size) =>
        Assert.Equal(size, Math.Abs(FPHelpers.RadiansLerp(from, to, Number(share)).Raw / 65536.0), 0.001);

    [Fact]
    public void A_point_in_a_circle_draws_its_distance_and_then_its_angle()
    {
        using var match = new TestMatch(new AttackSystem());
        // A copy of the generator taken before the call, so it can repeat the same draws. Equal
        // states at the end prove that exactly two were made.
        var twin = match.Frame.RNG;
        var point = FPVector2Helpers.RandomInsideCircle(match.Frame, new(10, 0), 2) - new FPVector2(10, 0);
        var expected = FPVector2.Rotate(new(FPMath.Sqrt(twin.Next()) * 2, 0), twin.Next() * FP.TwoPi);
        Assert.True(FPVector2.Distance(expected, point) < Number(0.001));
        Assert.Equal(twin, match.Frame.RNG);
    }

    [Fact]
    public void Two_randoms_always_differ()
    {
        using var match = new TestMatch(new AttackSystem());
        for (var round = 0; round < 5000; round++)
        {
            RNGHelper.FindTwoRandoms(match.Frame, 4, 6, out var first, out var second);
            // The upper bound is excluded, so only 4 and 5 can come up, and two different ones
            // always add up to 9.
            Assert.Equal(4 + 5, first + second);
        }

        // An empty range has no second value, so the helper goes past it to 8 and logs that.
        RNGHelper.FindTwoRandoms(match.Frame, 7, 7, out _, out var forced);
        Assert.Equal(8, forced);
        Assert.EndsWith("First random 7, forcing second random to 8.", match.Logs[^1]);
    }

    [Fact]
    public void Tables_are_written_with_seven_digits()
    {
        Assert.Equal("1.5,-0.25,0,100,0.3333282,1.525879E-05,1.234568E+07",
            CSVHelper.ToCsv([Number(1.5), Number(-0.25), 0, 100, FP.Ratio(1, 3), FP.Epsilon, 12345678]));
        Assert.Equal("[a,b],[c]", CSVHelper.ToCsv([["a", "b"], ["c"]]));
    }
}
