using System.Diagnostics;

namespace Gorvash.Match;

/// <summary>What single steps cost, in time and in memory.</summary>
public sealed class StepMeasures
{
    readonly List<TimeSpan> _times = [];
    long _allocated;

    /// <summary>The 99.9th percentile.</summary>
    public double WorstMs => _times.Order().ElementAtOrDefault((int)(_times.Count * 0.999)).TotalMilliseconds;

    /// <summary>In a step, on average.</summary>
    public double AllocatedBytes => (double)_allocated / Math.Max(_times.Count, 1);

    public void Take(Session session)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        session.Step();
        var time = Stopwatch.GetElapsedTime(start);

        // A command is an object that comes off the wire, and no doing of the tick's.
        if (!HasCommand(session.Verified)) _allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        _times.Add(time);
    }

    static bool HasCommand(Frame frame)
    {
        for (var slot = 0; slot < frame.PlayerCount; slot++)
        {
            if (frame.CommandOf(slot) is not null) return true;
        }

        return false;
    }
}
