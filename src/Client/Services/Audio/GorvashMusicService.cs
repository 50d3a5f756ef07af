using Gorvash.Engine.Sound;

namespace Gorvash.Client.Services;

public interface IGorvashMusicService
{
    /// "MATCH_STARTED", "VICTORY" or "DEFEAT".
    void SetMusicContext(string context);
}

/// Marks each change of context with the short tune of that name.
public sealed class GorvashMusicService(ISounds sounds) : IGorvashMusicService
{
    string? current;

    public void SetMusicContext(string context)
    {
        if (context != current) sounds.Play(current = context);
    }
}
