using System.Numerics;

namespace Gorvash.Lockstep;

/// <summary>
/// Lookup tables for `FPMath`. They are computed from series with integer arithmetic, so that they are the same on every machine.
/// </summary>
internal static class FPTables
{
    const int StepBits = 10;
    const int Steps = 1 << StepBits;
    const int EntryBits = 30;
    const int SeriesBits = 40;
    const long SeriesHalfPi = 1727108826179;

    /// <summary>The sines of a quarter turn. Both tables have one entry beyond the end, which `Read` needs to interpolate.</summary>
    static readonly int[] Sines = Build(step => SineSeries(SeriesHalfPi * step / Steps));

    /// <summary>The arctangents of slopes from 0 to 1.</summary>
    static readonly int[] Arctangents = Build(ArctangentSeries);

    /// <summary>Approximate square roots of 32-bit numbers, indexed by the ten leading bits of the number.</summary>
    public static readonly int[] RootSeeds = [.. Enumerable.Range(0, 1024).Select(top => BitwiseSqrt((2L * top + 1) << 21))];

    /// <summary>Returns the raw sine of an angle that is given in units of which 2³² make a full turn.</summary>
    public static long Sine(uint phase)
    {
        const uint quarter = 1u << 30;
        var within = phase % quarter;
        var size = Read(Sines, (phase & quarter) == 0 ? within : quarter - within);
        return phase < 2 * quarter ? size : -size;
    }

    /// <summary>Returns the raw arctangent of `rise / run`, which must be at most 1.</summary>
    public static long Arctangent(long rise, long run)
    {
        var excess = Math.Max(0, 32 - BitOperations.LeadingZeroCount((ulong)run));
        return Read(Arctangents, (rise >> excess << 30) / (run >> excess));
    }

    /// <summary>Interpolates between two entries of a table. `position` runs from 0 to 2³⁰.</summary>
    static long Read(int[] table, long position)
    {
        const int betweenBits = 30 - StepBits;
        const int spareBits = EntryBits - FP.FractionBits;
        var step = position >> betweenBits;
        var value = table[step] + ((table[step + 1] - table[step]) * (position & ((1 << betweenBits) - 1)) >> betweenBits);
        return (value + (1 << (spareBits - 1))) >> spareBits;
    }

    static int[] Build(Func<int, long> series) =>
        [.. Enumerable.Range(0, Steps + 2).Select(i => (int)(series(i) >> (SeriesBits - EntryBits)))];

    static long SineSeries(long angle)
    {
        long sum = 0;
        for (long term = angle, n = 2; term != 0; n += 2)
        {
            sum += term;
            term = -(long)((Int128)term * angle * angle >> (2 * SeriesBits)) / (n * (n + 1));
        }

        return sum;
    }

    /// <summary>Uses Euler's series, because Taylor's converges slowly near a slope of 1.</summary>
    static long ArctangentSeries(int step)
    {
        long square = step * step, hypotenuse = square + Steps * Steps, sum = 0;
        for (long term = ((long)step * Steps << SeriesBits) / hypotenuse, n = 2; term != 0; n += 2)
        {
            sum += term;
            term = term * square / hypotenuse * n / (n + 1);
        }

        return sum;
    }

    static int BitwiseSqrt(long n)
    {
        var root = 0;
        for (var bit = 1 << 15; bit > 0; bit >>= 1)
            if ((long)(root | bit) * (root | bit) <= n)
                root |= bit;
        return root;
    }
}
