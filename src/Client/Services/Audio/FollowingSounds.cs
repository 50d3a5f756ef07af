using Gorvash.Engine;
using Gorvash.Engine.Sound;

namespace Gorvash.Client;

/// Keeps each sound as loud as its target's distance makes it. When the target goes, the sound plays out as it last was.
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
