using Raylib_cs;

namespace Gorvash.Engine.Sound;

/// Plays sounds on the machine's device, and stays silent where there is none.
public sealed class Speaker : ISounds, IDisposable
{
    const int VoicesPerSound = 4;

    /// The same sound twice within this time is only louder, so the second is dropped.
    const long ShortestGapMs = 35;

    readonly Dictionary<string, Loaded> _loaded = [];
    readonly SoundBook _book;

    /// Says whether there is a device. It is opened, and the sounds are made, while the game starts.
    readonly Task<bool> _opening;

    public Speaker(SoundBook book)
    {
        _book = book;
        _opening = Task.Run(Open);
    }

    public float Volume { get; set; } = 1;

    public void Play(string name, float volume = 1, float pitch = 1)
    {
        if (_opening is not { IsCompleted: true, Result: true }) return;
        var sound = _loaded.GetValueOrDefault(name) ?? Load(name);
        if (Environment.TickCount64 - sound.LastPlayedMs < ShortestGapMs) return;

        sound.LastPlayedMs = Environment.TickCount64;
        var voice = sound.Voices[sound.Plays++ % VoicesPerSound];
        Raylib.SetSoundVolume(voice, volume * Volume);
        Raylib.SetSoundPitch(voice, pitch);
        Raylib.PlaySound(voice);
    }

    public void Dispose()
    {
        if (!_opening.Result) return;
        foreach (var sound in _loaded.Values)
        {
            foreach (var alias in sound.Voices[1..]) Raylib.UnloadSoundAlias(alias);
            Raylib.UnloadSound(sound.Voices[0]);
        }
        Raylib.CloseAudioDevice();
    }

    /// Where Linux has neither a card nor a sound server, the mere attempt fills the terminal with complaints.
    static bool MayHaveDevice()
    {
        var runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
        return !OperatingSystem.IsLinux()
            || File.Exists("/dev/snd/controlC0") || File.Exists("/dev/snd/controlC1")
            || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
            || File.Exists(Path.Join(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".asoundrc"))
            || (runtime is not null && (Path.Exists(Path.Join(runtime, "pulse")) || Path.Exists(Path.Join(runtime, "pipewire-0"))));
    }

    bool Open()
    {
        if (!MayHaveDevice()) return false;
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return false;

        foreach (var name in _book.Names) Load(name);
        return true;
    }

    unsafe Loaded Load(string name)
    {
        var samples = Synthesiser.Render(_book.Get(name));
        fixed (short* data = samples)
        {
            var mono = new Wave { SampleRate = Synthesiser.SampleRate, SampleSize = 16, Channels = 1 };
            var first = Raylib.LoadSoundFromWave(mono with { SampleCount = (uint)samples.Length, Data = data });
            return _loaded[name] =
                new Loaded([first, .. Enumerable.Range(1, VoicesPerSound - 1).Select(_ => Raylib.LoadSoundAlias(first))]);
        }
    }

    sealed record Loaded(Raylib_cs.Sound[] Voices)
    {
        public int Plays { get; set; }
        public long LastPlayedMs { get; set; }
    }
}
