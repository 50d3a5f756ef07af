using System.Diagnostics;

namespace Gorvash.Match;

public static class CopyMeasure
{
    /// <summary>
    /// Returns the time of a frame copy ÷ time of a plain memory copy of as many bytes. The two alternate, and only the fastest round of
    /// each counts. So other programs on the machine don't distort the result.
    /// </summary>
    public static double Ratio(Frame frame)
    {
        using var copy = new Frame(frame.Context);
        byte[] source = new byte[frame.Size], target = new byte[frame.Size];
        Random.Shared.NextBytes(source);

        var (ours, plain) = (long.MaxValue, long.MaxValue);
        for (var round = 0; round < 200; round++)
        {
            ours = Math.Min(ours, Time(() => copy.CopyFrom(frame)));
            plain = Math.Min(plain, Time(() => source.AsSpan().CopyTo(target)));
        }
        return (double)ours / plain;
    }

    static long Time(Action copy)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < 20; i++) copy();
        return Stopwatch.GetTimestamp() - start;
    }
}
