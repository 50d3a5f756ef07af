namespace Gorvash.Engine;

/// A method that goes on over several pictures.
public sealed class Routine
{
    /// Sums of picture times fall a hair short of the round numbers that routines wait for.
    const double Slack = 1e-5;

    readonly Stack<IEnumerator<Wait>> nesting = new();
    readonly Clock clock;
    readonly Component? owner;
    readonly Action<Exception>? onFailure;
    readonly int ownersLifetime;
    Wait wait;
    double due;
    long waitingSince;
    bool stopped, advancing;

    internal Routine(IEnumerator<Wait> steps, Clock clock, Component? owner, Action<Exception>? onFailure)
    {
        nesting.Push(steps);
        (this.clock, this.owner, this.onFailure, ownersLifetime) = (clock, owner, onFailure, owner?.Lifetime ?? 0);
        stopped = owner is not null && (owner.IsGone || !owner.Node.ActiveInTree);
    }

    public bool IsDone => stopped || (owner is not null && owner.Lifetime != ownersLifetime);

    /// Its finally blocks have run. After its owner has gone, that takes until the next step.
    internal bool IsCleanedUp => nesting.Count == 0;

    bool IsDue => wait.Kind switch
    {
        WaitKind.Condition => ((Func<bool>)wait.Subject!)(),
        _ => clock.Frame > waitingSince && Now(wait.Kind) >= due - Slack,
    };

    /// Ends it where it stands. Its finally blocks run.
    public void Stop()
    {
        stopped = true;
        if (advancing) return;
        while (nesting.TryPop(out var steps)) steps.Dispose();
    }

    internal void Resume(bool starting)
    {
        try
        {
            if (starting || IsDue) Advance();
        }
        catch (Exception error)
        {
            Stop();
            onFailure?.Invoke(error);
            throw;
        }
    }

    /// Runs up to the next wait.
    void Advance()
    {
        var waiting = false;
        advancing = true;
        try
        {
            while (!waiting && !IsDone && nesting.TryPeek(out var steps))
            {
                if (!steps.MoveNext()) nesting.Pop().Dispose();
                else if (steps.Current.Kind == WaitKind.Nested) nesting.Push((IEnumerator<Wait>)steps.Current.Subject!);
                else waiting = Begin(steps.Current);
            }
        }
        finally
        {
            advancing = false;
            if (!waiting || IsDone) Stop();
        }
    }

    bool Begin(Wait next)
    {
        (wait, due, waitingSince) = (next, Now(next.Kind) + next.Amount, clock.Frame);
        return !IsDue;
    }

    double Now(WaitKind kind) => kind switch
    {
        WaitKind.GameTime => clock.Time,
        WaitKind.RealTime => clock.RealTime,
        _ => clock.Frame,
    };
}
