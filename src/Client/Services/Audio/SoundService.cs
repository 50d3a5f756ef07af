using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

/// <summary>Controls the volume of the sound effects, and plays sounds by name.</summary>
public sealed class SoundService(Mixer mixer, Preferences preferences, SoundBook book)
    : AudioGroup(mixer, preferences, SoundGroup.Effects, IsOn)
{
    public static readonly Setting<bool> IsOn = new("EffectsVolume", true);

    public void PlaySound(string soundName)
    {
        if (book.Has(soundName)) Mixer.Play(soundName);
        else Log.Error($"#Audio# No audio clip with name {soundName} found in sound settings. Ignoring play operation.");
    }
}
