using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;

namespace Gorvash.Look;

/// <summary>Signals a refusal: its node shakes and swells briefly, for example a price that the player can't pay.</summary>
public sealed class ShakeUIAnimation : Component
{
    const float ShakeDuration = .5f, ShakeStrength = 7, ScaleDuration = .6f, SwollenScale = 1.2f;

    /// <summary>At sixty pictures a second, faster shakes would look like noise.</summary>
    const float ShakesPerSecond = 24;

    Sequence? _sequence;

    public Sequence Play()
    {
        _sequence?.Complete();
        return _sequence = Node.Sequence()
            .Append(Node.Shake(ShakeDuration, new Vector3(ShakeStrength, ShakeStrength, 0), ShakesPerSecond))
            .Join(Node.TweenScale(SwollenScale, ScaleDuration / 2).Eased(Ease.OutCubic).Looped(2, LoopMode.Yoyo))
            .AppendCallback(() => Node.LocalScale = Vector3.One);
    }
}
