using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

/// <summary>Controls the music's volume, and plays playlists. Each playlist starts with a random song, and then repeats in order.</summary>
public sealed class MusicService(Mixer mixer, Preferences preferences, ContentFiles files, NodeTree tree, Random chance)
    : AudioGroup(mixer, preferences, SoundGroup.Music, IsOn)
{
    public static readonly Setting<bool> IsOn = new("MusicVolume", true);

    const float FadeSeconds = 1;

    readonly Dictionary<string, string[]> _playlists =
        files.In("music", "playlists.json").SelectMany(ContentFiles.ReadEntries<string[]>).ToDictionary();

    /// <summary>Index of the last played song of each playlist.</summary>
    readonly Dictionary<string, int> _songIndexes = [];

    float _songVolume = 1;
    Playing _song;
    Tween? _next;
    bool _isPaused;

    /// <summary>Name of the playlist from which the next song is taken, as in content/music/playlists.json.</summary>
    public string Playlist { get; set; } = "lobby";

    string[] Songs => _playlists.GetValueOrDefault(Playlist, []);

    Node Player => field ??= tree.Add(new Node("Music"));

    public void PlayMusic()
    {
        if (Songs is not { Length: > 0 } songs) return;

        var last = _songIndexes.TryGetValue(Playlist, out var index) ? index : chance.Next(songs.Length);
        _songIndexes[Playlist] = (last + 1) % songs.Length;
        PlayMusicOneShot(songs[_songIndexes[Playlist]]);
    }

    /// <summary>Plays a single song. The playlist continues after it.</summary>
    public void PlayMusicOneShot(string song)
    {
        _next?.Kill();
        if (_isPaused || !Mixer.IsPlaying(_song))
        {
            Start(song, fadeIn: 0);
            return;
        }

        Log.Info($"#Audio# Music is already playing. Crossfading to play {song}");
        Mixer.Stop(_song, FadeSeconds);
        After(FadeSeconds, () => Start(song, FadeSeconds));
    }

    /// <summary>Fades to a volume for this song and the next ones. Doesn't change the player's own setting.</summary>
    public void FadeTo(float volume)
    {
        _songVolume = volume;
        Mixer.FadeTo(_song, volume, FadeSeconds);
    }

    public void PauseMusic() => SetPaused(true);

    public void ResumeMusic() => SetPaused(false);

    public void StopMusic()
    {
        Mixer.Stop(_song, FadeSeconds);
        _next?.Kill();
    }

    void Start(string song, float fadeIn)
    {
        Log.Info($"#Audio# Playing {song}");
        Mixer.Stop(_song);
        var isAlone = Songs is [var only] && only == song;
        _song = Mixer.Play(song, _songVolume, loops: isAlone, fadeIn: fadeIn);
        _isPaused = false;
        Volume = 1;
        if (!isAlone) AwaitEnd();
    }

    /// <summary>Plays the next song after this one. Checks the time again, since a song may start late while the game is loading.</summary>
    void AwaitEnd()
    {
        var untilFade = Mixer.SecondsLeft(_song) - FadeSeconds;
        if (untilFade > 0) After(untilFade, AwaitEnd);
        else PlayMusic();
    }

    void After(float seconds, Action action) => _next = Player.After(seconds, action).InRealTime();

    void SetPaused(bool isPaused)
    {
        Mixer.SetPaused(_song, _isPaused = isPaused);
        if (isPaused) _next?.Pause();
        else _next?.Resume();
    }
}

/// <summary>Plays a song when its scene starts. If `song` is null, plays the playlist.</summary>
public sealed class PlayMusic(string? song = null) : Component
{
    [Inject] readonly MusicService _music = null!;

    protected override void OnFirstFrame()
    {
        if (song is null) _music.PlayMusic();
        else _music.PlayMusicOneShot(song);
    }
}
