using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

/// The music's volume, and a playlist that begins anywhere and then runs round in order.
public sealed class MusicService(Mixer mixer, Preferences preferences, SoundBook book, NodeTree tree, Random chance)
    : AudioGroup(mixer, preferences, SoundGroup.Music, IsOn)
{
    public static readonly Setting<bool> IsOn = new("MusicVolume", true);

    const float FadeSeconds = 1;

    int _songIndex = chance.Next(short.MaxValue);
    Playing _song;
    Tween? _untilNextSong;
    bool _isPaused;

    public IReadOnlyList<string> Songs { get; init; } = ["welcome", "lobby", "score"];

    Node Player => field ??= tree.Add(new Node("Music"));

    public void PlayMusic()
    {
        if (Songs.Count > 0) PlayMusicOneShot(Songs[_songIndex = (_songIndex + 1) % Songs.Count]);
    }

    /// The playlist goes on after it.
    public void PlayMusicOneShot(string song)
    {
        if (_isPaused || !Mixer.IsPlaying(_song))
        {
            Start(song);
            return;
        }

        Log.Info($"#Audio# Music is already playing. Crossfading to play {song}");
        Player.Sequence()
            .Append(Player.Tween(FadeSeconds, share => Volume = 1 - share))
            .AppendCallback(() => Start(song))
            .Append(Player.Tween(FadeSeconds, share => Volume = share));
    }

    public void PauseMusic() => SetPaused(true);

    public void ResumeMusic() => SetPaused(false);

    public void StopMusic()
    {
        Mixer.Stop(_song);
        _song = default;
        _untilNextSong?.Kill();
    }

    void Start(string song)
    {
        Log.Info($"#Audio# Playing {song}");
        StopMusic();
        _song = Mixer.Play(song);
        _isPaused = false;
        Volume = 1;
        _untilNextSong = Player.After(book.Get(song).Seconds, PlayMusic);
    }

    void SetPaused(bool isPaused)
    {
        Mixer.SetPaused(_song, _isPaused = isPaused);
        if (isPaused) _untilNextSong?.Pause();
        else _untilNextSong?.Resume();
    }
}

/// Starts a song, or else the playlist, with its scene.
public sealed class PlayMusic(string? song = null) : Component
{
    [Inject] readonly MusicService _music = null!;

    protected override void OnFirstFrame()
    {
        if (song is null) _music.PlayMusic();
        else _music.PlayMusicOneShot(song);
    }
}
