using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

/// <summary>Plays a sound each time its node is activated: once, or as a loop that follows the node until it is deactivated.</summary>
public sealed class SpawnSound(eGameplaySound sound, bool isLoop = false) : Component
{
    const float FadeSeconds = .15f;

    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly Mixer _mixer = null!;
    Playing? _loop;
    bool _isPending;

    /// <summary>Only marks the sound as pending, because a node from a pool is moved to its position after this call.</summary>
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
