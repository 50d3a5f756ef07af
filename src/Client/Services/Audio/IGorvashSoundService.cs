using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

public interface IGorvashSoundService
{
    /// Where the player's ears are. Without it every sound is near.
    Node? Listener { get; set; }

    void PlaySound(eUISound sound);

    /// A voice on a screen. The type is a skin's id or a foe's name.
    void PlaySound(string? characterType, eCharacterSound sound);

    void PlaySound(string? characterType, eCharacterSound sound, Vector3 position, eGameplaySoundSource source);
    void PlaySound(eGameplaySound sound, Vector3 position, eGameplaySoundSource source);
    void PlaySound(eGameplaySound sound, Node target, eGameplaySoundSource source);
    void PlaySound(eStickerSound sound, Node target, eGameplaySoundSource source);

    /// It loops until the caller stops it in the mixer.
    Playing PlayLoop(eGameplaySound sound, Vector3 position);

    /// How loud something else than the player's own hero is from there.
    float VolumeAt(Vector3 position);
}
