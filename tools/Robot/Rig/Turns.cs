using System.Collections.Concurrent;

namespace Gorvash.Robot;

/// <summary>
/// Keeps the players' scripts on the world's thread. Whatever they have awaited, they continue one after another, between two steps.
/// </summary>
sealed class Turns : SynchronizationContext
{
    readonly ConcurrentQueue<Action> _waiting = [];

    public override void Post(SendOrPostCallback callback, object? state) => _waiting.Enqueue(() => callback(state));

    /// <summary>Does the work, and then continues all scripts that can go on, until each of them waits again.</summary>
    public void Take(Action work)
    {
        var outer = Current;
        SetSynchronizationContext(this);
        try
        {
            work();
            while (_waiting.TryDequeue(out var turn)) turn();
        }
        finally
        {
            SetSynchronizationContext(outer);
        }
    }
}
