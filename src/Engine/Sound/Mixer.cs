namespace Gorvash.Engine.Sound;

/// <summary>Identifies one playback of a sound. Numbers are never reused, so an old one can't affect another sound.</summary>
public readonly record struct Playing(long Number);

/// <summary>
/// Plays and mixes all sounds. A `Speaker` fetches the mix on a thread of its own.
/// Without one, nothing is heard, but sounds still end on time, by the clock.
/// </summary>
public sealed class Mixer(SoundBook book, Clock clock, Random chance)
{
    const int MostChannels = 48;

    /// <summary>The shortest fade, in seconds. Even an immediate stop fades for this long, since it would click otherwise.</summary>
    const float ShortestFade = 0.01f;

    /// <summary>The mix is turned down while its peaks exceed `Ceiling`. It recovers within about a quarter of a second.</summary>
    const float Ceiling = 0.95f, Recovery = 4f / Synthesiser.SampleRate;

    readonly Lock _lock = new();
    readonly Channel[] _channels = new Channel[MostChannels];
    readonly float[] _groupGains = [1, 1];

    /// <summary>How far each group's gain has got on its way to the wanted one. A jump would click.</summary>
    readonly float[] _heardGains = [1, 1];

    readonly Dictionary<string, int> _lastTakes = [];
    long _played;
    double _passedUntil;
    float _headroom = 1;
    bool _isHeard;

    /// <summary>Raised when a sound starts, with its name and volume.</summary>
    public event Action<string, float>? Started;

    /// <summary>A song or loop that can't be heard yet, since its samples aren't made, or null.</summary>
    internal SoundClip? Awaited
    {
        get
        {
            lock (_lock) return Array.Find(_channels, channel => channel.Clip is { SamplesIfMade: null }).Clip;
        }
    }

    /// <summary>
    /// Starts a sound. A pitch of 2 is an octave higher.
    /// If all channels are in use, the quietest effect is cut off, and a loop only if there is no other effect.
    /// </summary>
    public Playing Play(string name, float volume = 1, float pitch = 1, bool loops = false, float fadeIn = 0)
    {
        var clip = TakeOf(name);
        Started?.Invoke(name, volume);
        lock (_lock)
        {
            PassTime();
            ref var channel = ref LeastMissed();
            channel = new Channel { Number = ++_played, Clip = clip, Pitch = pitch, Loops = loops, Volume = fadeIn > 0 ? 0 : volume };
            channel.FadeTo(volume, fadeIn);
            return new Playing(channel.Number);
        }
    }

    public bool IsPlaying(Playing sound)
    {
        lock (_lock) return IndexOf(sound) >= 0;
    }

    /// <summary>Seconds until the sound ends, or until a loop starts over. 0 if the sound has ended.</summary>
    public float SecondsLeft(Playing sound)
    {
        lock (_lock) return IndexOf(sound) is >= 0 and var index ? _channels[index].SecondsLeft : 0;
    }

    public void FadeTo(Playing sound, float volume, float seconds = 0)
    {
        lock (_lock)
            if (IndexOf(sound) is >= 0 and var index && !_channels[index].IsStopping) _channels[index].FadeTo(volume, seconds);
    }

    public void Stop(Playing sound, float fadeOut = 0)
    {
        lock (_lock)
            if (IndexOf(sound) is >= 0 and var index) _channels[index].Stop(fadeOut);
    }

    public void SetPaused(Playing sound, bool isPaused)
    {
        lock (_lock)
            if (IndexOf(sound) is >= 0 and var index) _channels[index].IsPaused = isPaused;
    }

    public void SetAttenuation(SoundGroup group, float decibels)
    {
        lock (_lock) _groupGains[(int)group] = Loudness.ToGain(decibels);
    }

    /// <summary>
    /// Fills `output` with the next samples. From the first call on, sounds advance by what is fetched here, not by the clock.
    /// </summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_lock)
        {
            _isHeard = true;
            foreach (ref var channel in _channels.AsSpan())
                if (channel is { Clip: { } clip, IsPaused: false })
                    channel.AddTo(output, _heardGains[(int)clip.Group], _groupGains[(int)clip.Group]);

            for (var group = 0; group < _groupGains.Length; group++)
                _heardGains[group] = Faded(_heardGains[group], _groupGains[group], output.Length);
        }

        foreach (ref var sample in output)
        {
            _headroom = MathF.Min(MathF.Min(1, _headroom + Recovery), Ceiling / MathF.Abs(sample));
            sample *= _headroom;
        }
    }

    /// <summary>Returns the gain `samples` after it began to fade from one value to another.</summary>
    static float Faded(float from, float to, int samples)
    {
        var most = samples / (ShortestFade * Synthesiser.SampleRate);
        return from + Math.Clamp(to - from, -most, most);
    }

    SoundClip TakeOf(string name)
    {
        var clip = book.Get(name);
        if (clip.OtherTakes is not { Length: > 0 and var others }) return clip;

        var take = (_lastTakes.GetValueOrDefault(name) + chance.Next(1, others + 1)) % (others + 1);
        _lastTakes[name] = take;
        return take == 0 ? clip : clip.OtherTakes[take - 1];
    }

    int IndexOf(Playing sound)
    {
        PassTime();
        for (var i = 0; i < MostChannels; i++)
            if (_channels[i].Clip is not null && _channels[i].Number == sound.Number) return i;
        return -1;
    }

    ref Channel LeastMissed()
    {
        ref var least = ref _channels[0];
        foreach (ref var channel in _channels.AsSpan())
            if (channel.Worth < least.Worth) least = ref channel;
        return ref least;
    }

    void PassTime()
    {
        var samples = (clock.RealTime - _passedUntil) * Synthesiser.SampleRate;
        if (_isHeard || samples <= 0) return;

        _passedUntil = clock.RealTime;
        foreach (ref var channel in _channels.AsSpan())
            if (channel is { Clip: not null, IsPaused: false }) channel.Pass(samples, Synthesiser.LengthOf(channel.Clip.Seconds));
    }

    /// <summary>A channel plays one sound. It is free while `Clip` is null.</summary>
    struct Channel
    {
        public long Number;
        public SoundClip? Clip;
        public float Pitch, Volume;
        public bool Loops, IsPaused, IsStopping;
        float _wantedVolume, _fadeStep;
        double _position;

        /// <summary>
        /// The channel with the lowest worth is reused first.
        /// A loop is worth more than any other effect, even if it is silent just now: nothing would start it again.
        /// </summary>
        public readonly float Worth => Clip switch
        {
            null => -1,
            { Group: SoundGroup.Music } => float.MaxValue,
            _ => Loops && !IsStopping ? 1 + _wantedVolume : MathF.Min(Volume, 0.99f),
        };

        public readonly float SecondsLeft => (Clip!.Seconds - (float)(_position / Synthesiser.SampleRate)) / Pitch;

        public void FadeTo(float volume, float seconds)
        {
            _wantedVolume = volume;
            _fadeStep = MathF.Abs(volume - Volume) / (MathF.Max(seconds, ShortestFade) * Synthesiser.SampleRate);
        }

        public void Stop(float seconds)
        {
            FadeTo(0, seconds);
            IsStopping = true;
            if (IsPaused) Clip = null;
        }

        /// <summary>
        /// Adds the channel's next samples to the output. If its clip's samples aren't made yet, as while the game starts, music and loops
        /// wait for them. Other effects are dropped, since they would come too late.
        /// </summary>
        public void AddTo(Span<float> output, float gain, float wantedGain)
        {
            if (Clip!.SamplesIfMade is not { } samples)
            {
                if (IsStopping || Clip.Group == SoundGroup.Effects && !Loops) Clip = null;
                return;
            }

            for (var i = 0; i < output.Length && Clip is not null; i++)
            {
                var at = (int)_position;
                var sample = float.Lerp(samples[at], samples[(at + 1) % samples.Length], (float)(_position - at));
                output[i] += Faded(gain, wantedGain, i) * Volume * sample;
                Pass(1, samples.Length);
            }
        }

        public void Pass(double samples, int length)
        {
            var most = _fadeStep * (float)samples;
            Volume = MathF.Abs(_wantedVolume - Volume) <= most ? _wantedVolume : Volume + MathF.CopySign(most, _wantedVolume - Volume);
            _position += samples * Pitch;

            if (IsStopping && Volume == 0 || !Loops && _position >= length) Clip = null;
            else if (_position >= length) _position %= length;
        }
    }
}
