using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

/// <summary>Sounds each time its node is switched on: once, or as a loop that follows the node until it is switched off.</summary>
public sealed class SpawnSound(eGameplaySound sound, bool isLoop = false) : Component
{
    const float FadeSeconds = .15f;

    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly Mixer _mixer = null!;
    Playing? _loop;
    bool _isPending;

    /// <summary>A node from a pool is put in its place only after this.</summary>
    protected override void OnEnabled() => _isPending = true;

    protected override void OnLateUpdate()
    {
        if (_loop is { } loop) _mixer.FadeTo(loop, _sounds.VolumeAt(Node.Position), FadeSeconds);
        if (!_isPending) return;

        _isPending = false;
        if (isLoop) _loop = _sounds.PlayLoop(sound, Node.Position);
        else _sounds.PlaySound(sound, Node, eGameplaySoundSource.OtherPlayer);
    }

    protected override void OnDisabled()
    {
        if (_loop is { } loop) _mixer.Stop(loop, FadeSeconds);
        _loop = null;
    }
}

/// <summary>Gives the source on its node one of the screens' sounds.</summary>
public sealed class AudioClipFromLibrary(eUISound sound) : Component
{
    protected override void OnEnabled() => Node.Get<SoundSource>()?.Clip = sound == eUISound.None ? null : Enum.GetName(sound);
}
