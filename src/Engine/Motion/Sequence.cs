namespace Gorvash.Engine.Motion;

/// <summary>Tweens, pauses and callbacks on one time line. It can be added to until it starts; an empty one completes too.</summary>
public sealed class Sequence : Tween
{
    readonly List<Part> _parts = [];
    float _length;
    float _lastAppendedAt;
    float _shown;

    internal Sequence(Node owner) : base(owner) { }

    private protected override float Length => _length;

    /// <summary>Adds the tween after everything that has been added so far.</summary>
    public Sequence Append(Tween tween) => Insert(_lastAppendedAt = _length, tween);

    /// <summary>Adds the tween so that it starts together with the tween or pause that was appended last.</summary>
    public Sequence Join(Tween tween) => Insert(_lastAppendedAt, tween);

    /// <summary>Adds the tween at the start, and delays everything else by its duration.</summary>
    public Sequence Prepend(Tween tween) => PrependInterval(Checked(tween).Duration).Put(0, 0, tween);

    public Sequence Insert(float at, Tween tween) => Put(_parts.FindLastIndex(part => part.At <= at) + 1, at, Checked(tween));

    public Sequence AppendInterval(float seconds)
    {
        RefuseIfStarted();
        _lastAppendedAt = _length;
        _length += seconds;
        return this;
    }

    public Sequence PrependInterval(float seconds)
    {
        RefuseIfStarted();
        foreach (var part in _parts) part.At += seconds;
        _lastAppendedAt += seconds;
        _length += seconds;
        return this;
    }

    public Sequence AppendCallback(Action callback) => Append(Owner.After(0, callback));

    public Sequence PrependCallback(Action callback) => Prepend(Owner.After(0, callback));

    public Sequence InsertCallback(float at, Action callback) => Insert(at, Owner.After(0, callback));

    private protected override void Show(float time)
    {
        var backwards = time < _shown;
        _shown = time;
        for (var i = 0; i < _parts.Count; i++)
        {
            if (Owner.IsGone) Kill();
            if (!IsActive) return;

            // Backwards, the parts are shown from last to first, so that the earliest one decides.
            // At the very end, `MaxValue` makes every part finish, whatever the rounding.
            var part = _parts[backwards ? ^(i + 1) : i];
            if (backwards) part.Tween.Seek(time - part.At);
            else if (time >= part.At) part.Tween.Seek(time >= _length ? float.MaxValue : time - part.At);
        }
    }

    private protected override void RewindParts()
    {
        _shown = 0;
        foreach (var part in _parts) part.Tween.Rewind();
    }

    private protected override void KillParts()
    {
        foreach (var part in _parts) part.Tween.Kill();
    }

    Sequence Put(int index, float at, Tween tween)
    {
        tween.Parent = this;
        _parts.Insert(index, new Part(tween) { At = at });
        _length = MathF.Max(_length, at + tween.Duration);
        return this;
    }

    Tween Checked(Tween tween)
    {
        RefuseIfStarted();
        if (tween.Parent is not null || tween == this)
            throw new ArgumentException($"A tween of '{tween.Owner.Path}' is in a sequence already.");
        if (tween.Loops == Forever)
            throw new ArgumentException($"An endless tween of '{tween.Owner.Path}' can't be in a sequence. Loop the sequence.");
        return tween;
    }

    void RefuseIfStarted()
    {
        if (HasStarted || Parent is not null)
            throw new InvalidOperationException($"The sequence of '{Owner.Path}' has started or is nested. Add to it before that.");
    }

    sealed record Part(Tween Tween)
    {
        public float At { get; set; }
    }
}
