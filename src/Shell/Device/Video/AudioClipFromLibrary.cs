using Gorvash.Engine.Sound;

namespace Gorvash.Shell;

/// <summary>Sets the `SoundSource` on its node to a UI sound.</summary>
sealed class AudioClipFromLibrary(eUISound sound) : Component
{
    protected override void OnEnabled() => Node.Get<SoundSource>()?.Clip = sound == eUISound.None ? null : Enum.GetName(sound);
}
