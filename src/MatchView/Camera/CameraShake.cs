using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// Rattles its node about its parent. A hail of small blows never shakes harder than the hardest of them.
sealed class CameraShake : Component
{
    const float Reach = 0.42f, CalmsPerSecond = 2.2f, Haste = 34;

    float _strength;

    /// From 0 to 1.
    public void Shake(float blow) => _strength = Math.Clamp(blow, _strength, 1);

    protected override void OnUpdate()
    {
        if (_strength == 0) return;
        _strength = MathF.Max(0, _strength - CalmsPerSecond * Clock.Delta);

        float time = (float)(Clock.Time % 600) * Haste;
        Node.LocalPosition = new Vector3(Sums.Noise(time, 0) * 2 - 1, 0, Sums.Noise(time, 7) * 2 - 1) * (Reach * _strength);
    }
}
