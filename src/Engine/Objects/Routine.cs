namespace Gorvash.Engine;

/// <summary>A method that goes on over several pictures.</summary>
public sealed class Routine
{
    /// <summary>Tolerance, since the summed lengths of pictures can fall just short of the time that a routine waits for.</summary>
    const double Slack = 1e-5;

    readonly Stack<IEnumerator<Wait>> _nesting = new();
    readonly Clock _clock;
    readonly Component? _owner;
    readonly Action<Exception>? _onFailure;
    readonly int _ownersLifetime;
    Wait _wait;
    double _due;
    long _waitingSince;
    bool _stopped, _advancing;

    internal Routine(IEnumerator<Wait> steps, Clock clock, Component? owner, Action<Exception>? onFailure)
    {
        _nesting.Push(steps);
        _clock = clock;
        _owner = owner;
        _onFailure = onFailure;
        _ownersLifetime = owner?.Lifetime ?? 0;
        _stopped = owner is not null && (owner.IsGone || !owner.Node.ActiveInTree);
    }

    public bool IsDone => _stopped || (_owner is not null && _owner.Lifetime != _ownersLifetime);

    /// <summary>Whether the routine's `finally` blocks have run. After the owner becomes inactive, that happens in the next step.</summary>
    internal bool IsCleanedUp => _nesting.Count == 0;

    bool IsDue => _wait.Kind switch
    {
        WaitKind.Condition => ((Func<bool>)_wait.Subject!)(),
        _ => _clock.Frame > _waitingSince && Now(_wait.Kind) >= _due - Slack,
    };

    /// <summary>Ends the routine at its current wait, and runs its `finally` blocks.</summary>
    public void Stop()
    {
        _stopped = true;
        if (_advancing) return;
        while (_nesting.TryPop(out var steps)) steps.Dispose();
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
            _onFailure?.Invoke(error);
            throw;
        }
    }

    /// <summary>Runs up to the next wait.</summary>
    void Advance()
    {
        var waiting = false;
        _advancing = true;
        try
        {
            while (!waiting && !IsDone && _nesting.TryPeek(out var steps))
            {
                if (!steps.MoveNext()) _nesting.Pop().Dispose();
                else if (steps.Current.Kind == WaitKind.Nested) _nesting.Push((IEnumerator<Wait>)steps.Current.Subject!);
                else waiting = Begin(steps.Current);
            }
        }
        finally
        {
            _advancing = false;
            if (!waiting || IsDone) Stop();
        }
    }

    bool Begin(Wait next)
    {
        _wait = next;
        _due = Now(next.Kind) + next.Amount;
        _waitingSince = _clock.Frame;
        return !IsDue;
    }

    double Now(WaitKind kind) => kind switch
    {
        WaitKind.GameTime => _clock.Time,
        _ => _clock.Frame,
    };
}
