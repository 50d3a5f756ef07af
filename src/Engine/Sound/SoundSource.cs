namespace Gorvash.Engine.Sound;

/// A sound that belongs to a node. Other components on it may choose the clip.
public sealed class SoundSource : Component
{
    [Inject] readonly Mixer _mixer = null!;
    Playing _playing;

    public string? Clip { get; set; }

    public bool PlaysAtOnce { get; init; }

    public void Play()
    {
        _mixer.Stop(_playing);
        if (Clip is not null) _playing = _mixer.Play(Clip);
    }

    protected override void OnFirstFrame()
    {
        if (PlaysAtOnce) Play();
    }

    protected override void OnDisabled() => _mixer?.Stop(_playing);
}

/// Gives the source on its node one clip after another, each once before any comes again.
public sealed class RandomizeAudioClip(params string[] clips) : Component
{
    [Inject] readonly Random _chance = null!;
    readonly List<string> _remainingClips = [];
    float _elapsedTime;

    public bool OnStart { get; init; } = true;

    /// Without it, the clip stays.
    public float? UpdateDelay { get; init; }

    protected override void OnFirstFrame()
    {
        if (OnStart) Choose();
    }

    protected override void OnUpdate()
    {
        if (UpdateDelay is { } delay && (_elapsedTime += Tree.Clock.Delta) >= delay) Choose();
    }

    void Choose()
    {
        _elapsedTime = MathF.Max(0, _elapsedTime - (UpdateDelay ?? 0));
        if (clips.Length == 0) return;
        if (_remainingClips.Count == 0) _remainingClips.AddRange(clips);

        var index = _chance.Next(_remainingClips.Count);
        Node.Require<SoundSource>().Clip = _remainingClips[index];
        _remainingClips.RemoveAt(index);
    }
}
