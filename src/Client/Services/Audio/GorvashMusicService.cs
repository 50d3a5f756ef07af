using Gorvash.Engine.Sound;

namespace Gorvash.Client.Services;

public interface IGorvashMusicService
{
    /// "MATCH_STARTED", "VICTORY" or "DEFEAT".
    void SetMusicContext(string context);
}

/// Marks each change of context with the short tune of that name.
public sealed class GorvashMusicService(ISounds sounds, AudioSettings? settings = null) : IGorvashMusicService
{
    string? _current;

    public void SetMusicContext(string context)
    {
        if (context != _current && settings is not { IsMusicMuted: true }) sounds.Play(context);
        _current = context;
    }
}
