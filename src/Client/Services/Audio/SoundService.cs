using Gorvash.Engine;
using Gorvash.Engine.Motion;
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

/// <summary>Fades the effects to a level, as a step of a scene.</summary>
public sealed class TaskChangeSoundLevel(float soundLevel = 1, float fadeDuration = 1, bool waitForFade = true) : Task
{
    [Inject] readonly SoundService _sounds = null!;

    protected override void DoStart()
    {
        var fade = Node.Tween(() => _sounds.Volume, volume => _sounds.Volume = volume, soundLevel, fadeDuration);
        if (waitForFade) fade.OnComplete(Complete);
        else Complete();
    }
}
