using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client.Services;

/// A character's own recipe is called "TYPE.Sound"; where it has none, everybody's "Sound" plays.
public sealed class GorvashSoundService(ISounds sounds, SoundBook book, AudioSettings? settings = null) : IGorvashSoundService
{
    const float OthersVolume = 0.6f;
    const float NearDistance = 5, SilentDistance = 20;

    /// Repeats differ a little in pitch, or a fight sounds like a machine.
    const float PitchSpread = 0.12f;

    readonly Dictionary<(string?, eCharacterSound), string> _recipes = [];

    public Node? Listener { get; set; }

    bool IsMuted => settings is { IsSoundMuted: true };

    public void PlaySound(eUISound sound)
    {
        if (!IsMuted) sounds.Play(Enum.GetName(sound)!);
    }

    public void PlaySound(eGameplaySound sound, Node target, eGameplaySoundSource source) =>
        PlayAt(Enum.GetName(sound)!, target.Position, source);

    public void PlaySound(eStickerSound sound, Node target, eGameplaySoundSource source) =>
        PlayAt(Enum.GetName(sound)!, target.Position, source);

    public void PlaySound(string? characterType, eCharacterSound sound) =>
        PlaySound(characterType, sound, default, eGameplaySoundSource.LocalPlayer);

    public void PlaySound(string? characterType, eCharacterSound sound, Vector3 position, eGameplaySoundSource source)
    {
        if (!_recipes.TryGetValue((characterType, sound), out var recipe))
            _recipes[(characterType, sound)] = recipe = book.Has($"{characterType}.{sound}") ? $"{characterType}.{sound}" : $"{sound}";
        PlayAt(recipe, position, source);
    }

    void PlayAt(string recipe, Vector3 position, eGameplaySoundSource source)
    {
        var volume = 1f;
        if (source == eGameplaySoundSource.OtherPlayer)
        {
            var distance = Listener.IsAlive() ? Vector3.Distance(Listener.Position, position) : 0;
            volume = OthersVolume * Math.Clamp((SilentDistance - distance) / (SilentDistance - NearDistance), 0, 1);
        }
        if (volume > 0 && !IsMuted) sounds.Play(recipe, volume, 1 + PitchSpread * (Random.Shared.NextSingle() - 0.5f));
    }
}
