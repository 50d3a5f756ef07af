using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Shakes its node when its owner is hit, and sets it upright again afterwards.</summary>
public sealed class EntityShaker : Component
{
    float _left;

    /// <summary>Swings per second.</summary>
    public int Vibrato { get; init; } = 10;
    public float ShakeTime { get; init; } = 0.1f;

    /// <summary>Degrees about each axis.</summary>
    public Vector3 Power { get; init; } = new(5, 0, 5);

    /// <summary>Returns a shaker that is strong enough to be seen from the height of the match camera.</summary>
    public static EntityShaker ForToys() => new() { ShakeTime = 0.22f, Vibrato = 14, Power = new(10, 0, 10) };

    public void Shake() => _left = ShakeTime;

    public void ResetRotation()
    {
        _left = 0;
        Node.LocalRotation = Quaternion.Identity;
    }

    protected override void OnLateUpdate()
    {
        if (_left == 0) return;
        _left -= Clock.Delta;
        if (_left <= 0)
        {
            ResetRotation();
            return;
        }
        var turn = Tweens.Tremble((ShakeTime - _left) * Vibrato) * Power * (_left / ShakeTime * Sums.Degree);
        Node.LocalRotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}
