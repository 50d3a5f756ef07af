using System.Diagnostics;

namespace Gorvash.Match;

/// <summary>What single steps cost, in time and in memory.</summary>
public sealed class StepMeasures
{
    readonly List<TimeSpan> _times = [];
    long _allocated;

    /// <summary>The time that one step in a thousand exceeds.</summary>
    public double WorstMs => _times.Order().ElementAtOrDefault((int)(_times.Count * 0.999)).TotalMilliseconds;

    /// <summary>Bytes that a step allocates on average.</summary>
    public double AllocatedBytes => (double)_allocated / Math.Max(_times.Count, 1);

    public void Take(Session session)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        session.Step();
        var time = Stopwatch.GetElapsedTime(start);

        // A command is an object that is decoded from the network. Its memory isn't allocated by the rules of the tick.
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
