using System.Diagnostics;

namespace Gorvash.Match;

public static class CopyMeasure
{
    /// <summary>
    /// Time of a frame copy ÷ time of a plain memory copy of as many bytes. The two take turns and the best round of
    /// each counts, so that whatever else the machine does falls out.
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
