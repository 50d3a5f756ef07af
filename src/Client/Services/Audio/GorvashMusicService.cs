using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

public interface IGorvashMusicService
{
    /// <summary>
    /// Plays the music for one of the `MusicContexts`, as content/music/contexts.json says. An unknown context changes nothing.
    /// </summary>
    void SetMusicContext(string context);
}

/// <summary>The moments that have music of their own.</summary>
public static class MusicContexts
{
    public const string Welcome = "WELCOME_MENU", MainMenu = "MAIN_MENU";
    public const string MatchStarted = "MATCH_STARTED", Victory = "VICTORY", Defeat = "DEFEAT", Score = "SCORE";
    public const string OnboardingMatchFinished = "ONBOARDING_MATCH_FINISHED";
    public const string NewHeroUnlocked = "NEW_HERO_UNLOCKED", RewardOpeningFinished = "REWARD_OPENING_FINISHED";

    public static readonly string[] All =
        [Welcome, MainMenu, MatchStarted, Victory, Defeat, Score, OnboardingMatchFinished, NewHeroUnlocked, RewardOpeningFinished];
}

/// <summary>Plays the playlist for the place where the player is. If that is already playing, the song continues.</summary>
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
}

/// <summary>An entry of content/music/contexts.json. If `Playlist` is null, the music stops.</summary>
public sealed record MusicContext(string? Playlist, string? Fanfare)
{
    public float Volume { get; init; } = 1;
}
