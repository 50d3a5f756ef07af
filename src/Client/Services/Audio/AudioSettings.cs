/*
 * Keeps each switch under its own key, where 0 or less means muted, and tries to save after each
 * change; a key without a stored value counts as 1, so it isn't muted.
 */
using Gorvash.Engine;

namespace Gorvash.Client.Services;

/// The player's two switches, kept as volumes of 0 or 1.
public sealed class AudioSettings(Preferences preferences)
{
    const string MusicKey = "MusicVolume", EffectsKey = "EffectsVolume";

    public bool IsMusicMuted { get => IsMuted(MusicKey); set => Mute(MusicKey, value); }

    public bool IsSoundMuted { get => IsMuted(EffectsKey); set => Mute(EffectsKey, value); }

    bool IsMuted(string key) => preferences.GetFloat(key, 1) <= 0;

    void Mute(string key, bool isMuted)
    {
        preferences.SetFloat(key, isMuted ? 0 : 1);
        preferences.TrySave();
    }
}
