using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client.Services;

public interface IGorvashSoundService
{
    /// Where the player's ears are. Without it every sound is near.
    Node? Listener { get; set; }

    void PlaySound(eUISound sound);

    void PlaySound(eGameplaySound sound, Node target, eGameplaySoundSource source);

    void PlaySound(eStickerSound sound, Node target, eGameplaySoundSource source);

    void PlaySound(string? characterType, eCharacterSound sound);
    void PlaySound(string? characterType, eCharacterSound sound, Vector3 position, eGameplaySoundSource source);
}
