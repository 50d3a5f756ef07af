using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

public interface IGorvashMusicService
{
    /// <summary>One of content/music/contexts.json. Any other changes nothing.</summary>
    void SetMusicContext(string context);
}

/// <summary>Plays the songs of the place where the player is. What is playing already goes on.</summary>
sealed class GorvashMusicService(Mixer mixer, MusicService music, ContentFiles files) : IGorvashMusicService
{
    readonly Dictionary<string, MusicContext> _contexts =
        files.In("music", "contexts.json").SelectMany(ContentFiles.ReadEntries<MusicContext>).ToDictionary();

    string? _playlist;

    public void SetMusicContext(string context)
    {
        if (!_contexts.TryGetValue(context, out var wanted)) return;
        if (wanted.Fanfare is { } fanfare) mixer.Play(fanfare);

        music.FadeTo(wanted.Volume);
        if (wanted.Playlist == _playlist) return;

        _playlist = wanted.Playlist;
        if (_playlist is null)
        {
            music.StopMusic();
            return;
        }
        music.Playlist = _playlist;
        music.PlayMusic();
    }

    /// <summary>Without a playlist, the music ends.</summary>
    sealed record MusicContext(string? Playlist, string? Fanfare)
    {
        public float Volume { get; init; } = 1;
    }
}
