using CsCheck;

namespace Gorvash.Lockstep.Tests;

public class FPMathTests
{
    const double Unit = 65536;

    [Fact]
    public void Whole_roots_are_exact() => Gen.Select(Gen.ULong, Gen.Int[0, 63]).Sample((bits, shift) =>
    {
        var n = bits >> shift;
        var root = (UInt128)FPMath.WholeSqrt(n);
        return root * root <= n && (root + 1) * (root + 1) > n && FPMath.WholeSqrt((ulong)(root * root)) == (long)root;
    }, iter: 50_000, threads: 1);

    [Fact]
    public void The_largest_roots_do_not_overflow()
    {
        Assert.Equal(uint.MaxValue, FPMath.WholeSqrt(ulong.MaxValue));
        Assert.Equal(1 << 20, FPMath.Sqrt(FP.FromRaw(1L << 56)));
    }

    /// <summary>Compares with lengths close to the vector's own, where a rounding error would show.</summary>
    [Fact]
    public void A_vector_is_shorter_than_what_exceeds_its_magnitude()
    {
        var vectors = Gen.Select(Gen.Int, Gen.Int, Gen.Int[0, 31], Gen.Int[-2, 2]);
        vectors.Sample((x, y, shift, more) =>
        {
            var vector = new FPVector2(FP.FromRaw(x >> shift), FP.FromRaw(y >> shift));
            var length = vector.Magnitude + FP.FromRaw(more);
            return vector.IsShorterThan(length) == vector.Magnitude < length;
        }, iter: 20_000, threads: 1);
    }

    [Fact]
    public void Sine_and_cosine_are_within_two_raw_units()
    {
        for (long raw = -411774; raw <= 411774; raw += 7)
        {
            Assert.InRange(FPMath.Sin(FP.FromRaw(raw)).Raw - Math.Sin(raw / Unit) * Unit, -2, 2);
            Assert.InRange(FPMath.Cos(FP.FromRaw(raw)).Raw - Math.Cos(raw / Unit) * Unit, -2, 2);
        }
    }

    [Fact]
    public void Arcsine_and_arccosine_are_within_three_raw_units()
    {
        for (long raw = -65536; raw <= 65536; raw += 4)
        {
            Assert.InRange(FPMath.Asin(FP.FromRaw(raw)).Raw - Math.Asin(raw / Unit) * Unit, -3, 3);
            Assert.InRange(FPMath.Acos(FP.FromRaw(raw)).Raw - Math.Acos(raw / Unit) * Unit, -3, 3);
        }
    }

    [Fact]
    public void Atan2_covers_all_quadrants_and_sizes() => Gen.Select(Gen.Int, Gen.Int, Gen.Int[0, 24]).Sample((y, x, shift) =>
    {
        var angle = FPMath.Atan2(FP.FromRaw((long)y << shift), FP.FromRaw((long)x << shift));
        return angle > -FP.Pi && angle <= FP.Pi && Math.Abs(Math.IEEERemainder(angle.Raw / Unit - Math.Atan2(y, x), Math.Tau)) < 3 / Unit;
    }, iter: 20_000, threads: 1);

    [Fact]
    public void A_heading_turns_counter_clockwise_from_up()
    {
        Assert.Equal((0, FP.HalfPi, FP.Pi, -FP.HalfPi),
            (FPVector2.Up.Heading, FPVector2.Left.Heading, FPVector2.Down.Heading, FPVector2.Right.Heading));
        Assert.True(FPVector2.Distance(FPVector2.Left, FPVector2.FromHeading(FP.HalfPi)) <= FP.Epsilon);
    }

    [Fact]
    public void Random_ranges_are_even_and_equal_bounds_draw_nothing()
    {
        var random = new RNGSession(7);
        var counts =
            Enumerable.Range(0, 30_000).Select(_ => random.Next(5, 2)).CountBy(value => value).OrderBy(count => count.Key).ToList();
        Assert.Equal([2, 3, 4], counts.Select(count => count.Key));
        Assert.All(counts, count => Assert.InRange(count.Value, 9600, 10400));
        Assert.Equal([1, 2], Enumerable.Range(0, 100).Select(_ => random.NextInclusive(1, 2)).Distinct().Order());
        Assert.Equal([-1, 1], Enumerable.Range(0, 100).Select(_ => Math.Sign(random.Next(int.MinValue, int.MaxValue))).Distinct().Order());

        var before = random;
        Assert.Equal(7, random.Next(7, 7));
        Assert.Equal(before, random);
        Assert.InRange(random.Next().Raw, 0, 65535);
        Assert.NotEqual(before, random);
    }
}
