using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

public interface IGorvashMusicService
{
    /// One of content/music/contexts.json. Any other changes nothing.
    void SetMusicContext(string context);
}

/// Loops the song of the place where the player is. A song that is playing already goes on.
sealed class GorvashMusicService(Mixer mixer, ContentFiles files) : IGorvashMusicService
{
    const float FadeOutSeconds = .6f, FadeInSeconds = .8f;

    readonly Dictionary<string, MusicContext> _contexts =
        files.In("music", "contexts.json").SelectMany(ContentFiles.ReadEntries<MusicContext>).ToDictionary();

    string? _song;
    Playing _playing;

    public void SetMusicContext(string context)
    {
        if (!_contexts.TryGetValue(context, out var wanted)) return;
        if (wanted.Fanfare is { } fanfare) mixer.Play(fanfare);

        if (wanted.Song == _song)
        {
            mixer.FadeTo(_playing, wanted.Volume, FadeInSeconds);
            return;
        }

        mixer.Stop(_playing, FadeOutSeconds);
        _song = wanted.Song;
        if (_song is not null) _playing = mixer.Play(_song, wanted.Volume, loops: true, fadeIn: FadeInSeconds);
    }

    /// Without a song, the music ends.
    sealed record MusicContext(string? Song, string? Fanfare)
    {
        public float Volume { get; init; } = 1;
    }
}
