using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

public interface IGorvashSoundService
{
    /// <summary>The node from which the player hears the arena. If null, all sounds are as loud as near ones.</summary>
    Node? Listener { get; set; }

    /// <summary>True while a screen covers the arena. The match goes on, but its sounds aren't played.</summary>
    bool IsArenaCovered { get; set; }

    /// <summary>True while the match skips several seconds. Their sounds would all come at once, so they aren't played.</summary>
    bool IsArenaLeaping { get; set; }

    void PlaySound(eUISound sound);

    /// <summary>Plays a character's sound on a screen, outside the arena. `characterType` is a skin's id or a foe's name.</summary>
    void PlaySound(string? characterType, eCharacterSound sound);

    void PlaySound(string? characterType, eCharacterSound sound, Vector3 position, eGameplaySoundSource source);
    void PlaySound(eGameplaySound sound, Vector3 position, eGameplaySoundSource source);
    void PlaySound(eGameplaySound sound, Node target, eGameplaySoundSource source);
    void PlaySound(eStickerSound sound, Node target, eGameplaySoundSource source);

    /// <summary>Plays a sound in a loop until the caller stops it in the mixer.</summary>
    Playing PlayLoop(eGameplaySound sound, Vector3 position);

    /// <summary>Returns the volume of a sound at this position. Only sounds of the player's own hero are always at full volume.</summary>
    float VolumeAt(Vector3 position);
}

/// <summary>Plays a character's sound from the recipe "TYPE.Sound", else "SKIN_HERO.Sound" for all skins of a hero, else "Sound".</summary>
sealed class GorvashSoundService(Mixer mixer, SoundBook book, Clock clock, FollowingSounds following, Random chance) : IGorvashSoundService
{
    const float OtherPlayersSoundsVolume = 0.6f;
    const float NearDistance = 5, SilentDistance = 16;

    /// <summary>Range of the random changes in pitch. Without them, the repeated sounds of a fight would seem mechanical.</summary>
    const float PitchSpread = 0.12f;

    readonly Dictionary<eUISound, long> _lastPictures = [];
    readonly Dictionary<(string?, eCharacterSound), string> _recipes = [];
    readonly Dictionary<(string? CharacterType, string Recipe), double> _restsUntil = [];

    public Node? Listener { get; set; }

    public bool IsArenaCovered { get; set; }

    public bool IsArenaLeaping { get; set; }

    bool IsArenaSilent => IsArenaCovered || IsArenaLeaping;

    /// <summary>Plays a sound at most once in a picture, so that ten rewards that are unwrapped together are no louder than one.</summary>
    public void PlaySound(eUISound sound)
    {
        if (sound == eUISound.None || _lastPictures.GetValueOrDefault(sound, -1) == clock.Frame) return;

        _lastPictures[sound] = clock.Frame;
        mixer.Play(Enum.GetName(sound)!);
    }

    public void PlaySound(string? characterType, eCharacterSound sound) => mixer.Play(FindClipForSound(characterType, sound));

    public void PlaySound(string? characterType, eCharacterSound sound, Vector3 position, eGameplaySoundSource source) =>
        PlayAt(characterType, FindClipForSound(characterType, sound), position, source);

    public void PlaySound(eGameplaySound sound, Vector3 position, eGameplaySoundSource source) =>
        PlayAt(null, Enum.GetName(sound)!, position, source);

    public void PlaySound(eGameplaySound sound, Node target, eGameplaySoundSource source) => PlayOn(target, Enum.GetName(sound)!, source);

    public void PlaySound(eStickerSound sound, Node target, eGameplaySoundSource source)
    {
        if (sound != eStickerSound.None) PlayOn(target, $"Sticker{sound}", source);
    }

    public Playing PlayLoop(eGameplaySound sound, Vector3 position) =>
        mixer.Play(Enum.GetName(sound)!, VolumeAt(position), loops: true, fadeIn: .1f);

    public float VolumeAt(Vector3 position)
    {
        if (IsArenaSilent) return 0;

        var distance = Listener.IsAlive() ? Vector3.Distance(Listener.Position, position) : 0;
        return OtherPlayersSoundsVolume * Math.Clamp((SilentDistance - distance) / (SilentDistance - NearDistance), 0, 1);
    }

    string FindClipForSound(string? characterType, eCharacterSound sound)
    {
        if (_recipes.TryGetValue((characterType, sound), out var known)) return known;

        var hero = string.Join('_', (characterType ?? "").Split('_').Take(2));
        return _recipes[(characterType, sound)] = Array.Find([$"{characterType}.{sound}", $"{hero}.{sound}"], book.Has) ?? $"{sound}";
    }

    /// <summary>Plays a sound whose volume follows the target's distance, except the player's own, which is always equally loud.</summary>
    void PlayOn(Node target, string recipe, eGameplaySoundSource source)
    {
        if (PlayAt(null, recipe, target.Position, source) is { } playing && source != eGameplaySoundSource.LocalPlayer)
            following.Add(this, mixer, playing, target);
    }

    /// <summary>Plays a sound unless the same type of character has just played it, so that a swarm is no louder than a few.</summary>
    Playing? PlayAt(string? characterType, string recipe, Vector3 position, eGameplaySoundSource source)
    {
        var volume = source == eGameplaySoundSource.LocalPlayer && !IsArenaSilent ? 1 : VolumeAt(position);
        if (volume == 0 || clock.Time < _restsUntil.GetValueOrDefault((characterType, recipe))) return null;

        _restsUntil[(characterType, recipe)] = clock.Time + book.Get(recipe).MinDelay;
        return mixer.Play(recipe, volume, 1 + PitchSpread * (chance.NextSingle() - 0.5f));
    }
}

/// <summary>Adjusts sounds to their targets' distance. If a target disappears, its sound plays to the end at the last volume.</summary>
sealed class FollowingSounds : TreeService
{
    const float FadeSeconds = .05f;

    readonly List<(IGorvashSoundService Ears, Mixer Mixer, Playing Playing, Node Target)> _sounds = [];

    public void Add(IGorvashSoundService ears, Mixer mixer, Playing playing, Node target) => _sounds.Add((ears, mixer, playing, target));

    public override void AfterLateUpdate()
    {
        for (var i = _sounds.Count - 1; i >= 0; i--)
        {
            var (ears, mixer, playing, target) = _sounds[i];
            if (target.ActiveInTree && mixer.IsPlaying(playing)) mixer.FadeTo(playing, ears.VolumeAt(target.Position), FadeSeconds);
            else _sounds.RemoveAt(i);
        }
    }
}
