namespace Gorvash.Engine.Sound;

/// <summary>A sound that belongs to a node. Other components on it may choose the clip.</summary>
public sealed class SoundSource : Component
{
    const float LoopFadeSeconds = 0.5f;

    [Inject] readonly Mixer _mixer = null!;
    [Inject] readonly Random _chance = null!;
    Playing _playing;
    float _quietSeconds;

    public string? Clip { get; set; }

    public bool PlaysAtOnce { get; init; }

    public bool Loops { get; init; }

    /// <summary>If set, the source plays again and again, each time after a random pause within this range, in seconds.</summary>
    public (float Least, float Most)? Pause { get; init; }

    public void Play()
    {
        _mixer.Stop(_playing);
        if (Clip is not null) _playing = _mixer.Play(Clip, loops: Loops, fadeIn: Loops ? LoopFadeSeconds : 0);
    }

    protected override void OnFirstFrame()
    {
        if (PlaysAtOnce) Play();
        Rest();
    }

    protected override void OnUpdate()
    {
        if (Pause is null || _mixer.IsPlaying(_playing) || (_quietSeconds -= Tree.Clock.Delta) > 0) return;

        Node.Get<RandomizeAudioClip>()?.Choose();
        Play();
        Rest();
    }

    protected override void OnDisabled() => _mixer?.Stop(_playing, Loops ? LoopFadeSeconds : 0);

    void Rest()
    {
        if (Pause is var (least, most)) _quietSeconds = float.Lerp(least, most, _chance.NextSingle());
    }
}

/// <summary>Chooses the clip of the `SoundSource` on its node at random. Each clip is used once before any of them is used again.</summary>
public sealed class RandomizeAudioClip(params string[] clips) : Component
{
    [Inject] readonly Random _chance = null!;
    readonly List<string> _remainingClips = [];
    float _elapsedTime;

    public bool OnStart { get; init; } = true;

    /// <summary>Seconds after which the next clip is chosen, again and again. If null, only the source asks for another clip.</summary>
    public float? UpdateDelay { get; init; }

    protected override void OnFirstFrame()
    {
        if (OnStart) Choose();
    }

    protected override void OnUpdate()
    {
        if (UpdateDelay is { } delay && (_elapsedTime += Tree.Clock.Delta) >= delay) Choose();
    }

    internal void Choose()
    {
        _elapsedTime = MathF.Max(0, _elapsedTime - (UpdateDelay ?? 0));
        if (clips.Length == 0) return;
        if (_remainingClips.Count == 0) _remainingClips.AddRange(clips);

        var index = _chance.Next(_remainingClips.Count);
        Node.Require<SoundSource>().Clip = _remainingClips[index];
        _remainingClips.RemoveAt(index);
    }
}
