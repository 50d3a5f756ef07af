namespace Gorvash.Engine.Motion;

public enum LoopMode { Restart, Yoyo }

/// <summary>
/// A change over time. It belongs to a node and ends when that node is destroyed.
/// It starts by itself after the picture's updates, unless it is added to a sequence before that.
/// </summary>
public abstract class Tween
{
    public const int Forever = -1;

    float _elapsed;
    int _round;
    bool _started;

    /// <summary>True once the delay has passed. Reset when an enclosing sequence repeats, so that the delay applies again.</summary>
    bool _underway;

    private protected Tween(Node owner)
    {
        Owner = owner;
        IsActive = !owner.IsGone;
        if (!IsActive) return;

        var tree = owner.Tree ?? throw new InvalidOperationException($"'{owner.Path}' can't move before it hangs under a scene.");
        tree.Service<TweenRunner>().Add(this);
    }

    public Node Owner { get; }

    /// <summary>Neither completed nor killed.</summary>
    public bool IsActive { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Total length in seconds, including the delay and all loops.</summary>
    public float Duration => Loops == Forever ? float.PositiveInfinity : Delay + Length * Loops;

    internal float Delay { get; set; }
    internal int Loops { get; set; } = 1;
    internal LoopMode LoopMode { get; set; }
    internal Ease Ease { get; set; } = Ease.OutQuad;
    internal float Overshoot { get; set; } = Eases.UsualOvershoot;
    internal bool UsesRealTime { get; set; }
    internal Action? Completed { get; set; }
    internal Action? Killed { get; set; }
    internal Sequence? Parent { get; set; }

    /// <summary>Whether the tween has reached its end. In a sequence, it may be rewound from there and played again.</summary>
    internal bool IsAtEnd { get; private set; }

    private protected bool HasStarted => _started;

    /// <summary>Length of one loop in seconds, without the delay.</summary>
    private protected abstract float Length { get; }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>Jumps to the end and runs all callbacks on the way. An endless tween only finishes the loop that it is in.</summary>
    public void Complete()
    {
        if (!IsActive) return;
        if (Loops == Forever) Loops = _round + 1;
        Seek(float.MaxValue);
    }

    /// <summary>Stops the tween at its current value. Of its callbacks, only `OnKill` still runs.</summary>
    public void Kill()
    {
        if (!IsActive) return;
        IsActive = false;
        KillParts();
        Killed?.Invoke();
    }

    internal void Advance(Clock clock)
    {
        if (Owner.IsGone) Kill();
        if (!IsActive || IsPaused) return;
        _elapsed += UsesRealTime ? clock.RealDelta : clock.Delta;
        Seek(_elapsed);
    }

    /// <summary>
    /// Shows the state at `time`, in seconds since the start, including the delay.
    /// Callbacks that run meanwhile may complete or kill the tween.
    /// </summary>
    internal void Seek(float time)
    {
        if (Owner.IsGone) Kill();
        if (!IsActive || (IsAtEnd && time >= Duration) || (!_underway && time < Delay)) return;
        _underway = true;
        if (!_started)
        {
            _started = true;
            Begin();
        }

        IsAtEnd = false;
        var ends = time >= Duration - 1e-5f;
        var played = MathF.Max(0, time - Delay);
        var goal = ends ? Loops - 1 : Length > 0 ? (int)(played / Length) : 0;
        while (_round < goal && IsActive)
        {
            ShowInRound(Length);
            _round++;
            if (LoopMode == LoopMode.Restart) RewindParts();
        }

        _round = goal;
        if (IsActive) ShowInRound(ends ? Length : played - _round * Length);
        if (ends && IsActive && !IsAtEnd) Finish();
    }

    /// <summary>Resets the tween so that it can play again, from the values that it started with the first time.</summary>
    internal void Rewind()
    {
        _round = 0;
        IsAtEnd = false;
        _underway = false;
        RewindParts();
    }

    private protected virtual void Begin() { }

    private protected abstract void Show(float time);

    private protected virtual void RewindParts() { }

    private protected virtual void KillParts() { }

    void ShowInRound(float time) => Show(LoopMode == LoopMode.Yoyo && _round % 2 == 1 ? Length - time : time);

    void Finish()
    {
        IsAtEnd = true;
        if (Parent is not null)
        {
            Completed?.Invoke();
            return;
        }

        IsActive = false;
        KillParts();
        Completed?.Invoke();
        Killed?.Invoke();
    }
}

/// <summary>Hands its eased progress, from 0 to 1, to a function.</summary>
sealed class ValueTween(Node owner, float seconds, Action? begin, Action<float>? show) : Tween(owner)
{
    private protected override float Length => MathF.Max(0, seconds);

    private protected override void Begin() => begin?.Invoke();

    private protected override void Show(float time)
    {
        if (!Owner.IsGone) show?.Invoke(Ease.At(Length > 0 ? time / Length : 1, Overshoot));
    }
}
