using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Gorvash.Engine.Sound;

/// <summary>
/// Plays the mix on the machine's audio device, if there is one.
/// Opens it and makes the sounds' samples in the background while the game starts.
/// </summary>
sealed class Speaker : IDisposable
{
    /// <summary>The mixer that is played. Static, since the device calls a static function, and a program uses only one device.</summary>
    static Mixer? _heard;

    /// <summary>If the sound server has quit or restarted, its device never closes. The game must end all the same.</summary>
    static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(2);

    readonly Task<AudioStream?> _opening;

    public Speaker(Mixer mixer, SoundBook book) => _opening = Task.Run(() => Open(mixer, book));

    public void Dispose() => Task.Run(Close).Wait(LongestClosing);

    void Close()
    {
        if (_opening.Result is not { } stream) return;

        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    static unsafe AudioStream? Open(Mixer mixer, SoundBook book)
    {
        if (!MayHaveDevice()) return null;
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return null;

        new Thread(() => MakeSamples(mixer, book)) { IsBackground = true, Name = "Synthesiser" }.Start();
        _heard = mixer;
        var stream = Raylib.LoadAudioStream(Synthesiser.SampleRate, sampleSize: 32, channels: 1);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        return stream;
    }

    /// <summary>Makes the short sounds first, unless something is to be heard already, such as the lobby's song.</summary>
    static void MakeSamples(Mixer mixer, SoundBook book)
    {
        foreach (var clip in book.Clips.OrderBy(clip => clip.Seconds))
        {
            while (mixer.Awaited is { } awaited) awaited.MakeSamples();
            clip.MakeSamples();
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Fill(void* samples, uint count) => _heard!.Mix(new Span<float>(samples, (int)count));

    /// <summary>
    /// Returns false on a Linux without sound card and sound server: there, trying to open a device fills the terminal with error messages.
    /// </summary>
    static bool MayHaveDevice()
    {
        var runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
        return !OperatingSystem.IsLinux()
            || File.Exists("/dev/snd/controlC0") || File.Exists("/dev/snd/controlC1")
            || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null
            || File.Exists(Path.Join(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".asoundrc"))
            || (runtime is not null && (Path.Exists(Path.Join(runtime, "pulse")) || Path.Exists(Path.Join(runtime, "pipewire-0"))));
    }
}
