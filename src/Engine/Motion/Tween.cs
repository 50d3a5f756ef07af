namespace Gorvash.Engine.Motion;

public enum LoopMode { Restart, Yoyo }

/// <summary>A change over time. It belongs to a node and dies with it. It starts by itself in the next step, unless a sequence takes it first.</summary>
public abstract class Tween
{
    public const int Forever = -1;

    float _elapsed;
    int _round;
    bool _started;

    /// <summary>Its delay is over. A loop around it makes it wait again.</summary>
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

    /// <summary>With its delay and all its loops.</summary>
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

    /// <summary>It stands at its end; within a sequence it may be played again.</summary>
    internal bool IsAtEnd { get; private set; }

    private protected bool HasStarted => _started;

    /// <summary>One round, in seconds.</summary>
    private protected abstract float Length { get; }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>Jumps to the end and runs every callback on the way. An endless loop has no end: it finishes the round that it is in.</summary>
    public void Complete()
    {
        if (!IsActive) return;
        if (Loops == Forever) Loops = _round + 1;
        Seek(float.MaxValue);
    }

    /// <summary>Stops where it stands. Nothing more runs but OnKill.</summary>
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

    /// <summary>Shows the moment so many seconds after its start. Callbacks may complete or kill it on the way.</summary>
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

    /// <summary>Makes it ready to be played again from the values that it first started with.</summary>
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
