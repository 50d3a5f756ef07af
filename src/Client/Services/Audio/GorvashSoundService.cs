using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

public interface IGorvashSoundService
{
    /// <summary>Where the player's ears are. Without it every sound is near.</summary>
    Node? Listener { get; set; }

    /// <summary>A screen has covered the arena, whose match goes on: nothing is to be heard of that.</summary>
    bool IsArenaCovered { get; set; }

    /// <summary>The match leaps on by seconds, whose sounds would all come at once.</summary>
    bool IsArenaLeaping { get; set; }

    void PlaySound(eUISound sound);

    /// <summary>A voice on a screen. The type is a skin's id or a foe's name.</summary>
    void PlaySound(string? characterType, eCharacterSound sound);

    void PlaySound(string? characterType, eCharacterSound sound, Vector3 position, eGameplaySoundSource source);
    void PlaySound(eGameplaySound sound, Vector3 position, eGameplaySoundSource source);
    void PlaySound(eGameplaySound sound, Node target, eGameplaySoundSource source);
    void PlaySound(eStickerSound sound, Node target, eGameplaySoundSource source);

    /// <summary>It loops until the caller stops it in the mixer.</summary>
    Playing PlayLoop(eGameplaySound sound, Vector3 position);

    /// <summary>How loud a sound at this place is to the player. Only the player's own hero is always heard in full.</summary>
    float VolumeAt(Vector3 position);
}

/// <summary>A character's own recipe is called "TYPE.Sound", and all skins of a hero share "SKIN_HERO.Sound". Without one, "Sound" plays.</summary>
sealed class GorvashSoundService(Mixer mixer, SoundBook book, Clock clock, FollowingSounds following, Random chance) : IGorvashSoundService
{
    const float OtherPlayersSoundsVolume = 0.6f;
    const float NearDistance = 5, SilentDistance = 16;

    /// <summary>Repeats differ a little in pitch, or a fight sounds like a machine.</summary>
    const float PitchSpread = 0.12f;

    readonly Dictionary<(string?, eCharacterSound), string> _recipes = [];
    readonly Dictionary<(string? CharacterType, string Recipe), double> _restsUntil = [];

    public Node? Listener { get; set; }

    public bool IsArenaCovered { get; set; }

    public bool IsArenaLeaping { get; set; }

    bool IsArenaSilent => IsArenaCovered || IsArenaLeaping;

    public void PlaySound(eUISound sound)
    {
        if (sound != eUISound.None) mixer.Play(Enum.GetName(sound)!);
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

    /// <summary>The player's own sounds are as loud wherever they are, so only the others' need to follow.</summary>
    void PlayOn(Node target, string recipe, eGameplaySoundSource source)
    {
        if (PlayAt(null, recipe, target.Position, source) is { } playing && source != eGameplaySoundSource.LocalPlayer)
            following.Add(this, mixer, playing, target);
    }

    /// <summary>All characters of one type rest together after a sound, so a swarm is no louder than a few.</summary>
    Playing? PlayAt(string? characterType, string recipe, Vector3 position, eGameplaySoundSource source)
    {
        var volume = source == eGameplaySoundSource.LocalPlayer && !IsArenaSilent ? 1 : VolumeAt(position);
        if (volume == 0 || clock.Time < _restsUntil.GetValueOrDefault((characterType, recipe))) return null;

        _restsUntil[(characterType, recipe)] = clock.Time + book.Get(recipe).MinDelay;
        return mixer.Play(recipe, volume, 1 + PitchSpread * (chance.NextSingle() - 0.5f));
    }
}

/// <summary>Keeps each sound as loud as its target's distance makes it. When the target goes, the sound plays out as it last was.</summary>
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
