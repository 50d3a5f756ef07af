using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>An effect that represents an amount, such as a number of souls.</summary>
class ParticleEffectAmountView : ParticleEffectView
{
    public double Amount { get; private set; }

    public void SetAmount(int amount) => Amount = amount;

    protected override void DisposeInternal() => Amount = 0;
}

/// <summary>An effect that flies straight to its target, and reports its arrival. If the target is gone, it counts as reached.</summary>
sealed class ParticleEffectMagnetView : ParticleEffectAmountView
{
    const float REACH_THRESHOLD = 0.05f;

    /// <summary>Distance from the target at which the effect starts to shrink, so that it doesn't cover the target.</summary>
    const float DwindlesFrom = 1.6f;

    [Inject] readonly ParticleEffectSoulSettings _soulSettings = null!;
    bool _following;
    float _waitLeft;

    /// <summary>Distance from the target at which this effect starts to shrink. Less than usual for one that sets off nearer.</summary>
    float _dwindlesFrom;

    public Node? Target { get; private set; }

    public void StartFollow(Node target, float afterSeconds = 0)
    {
        Target = target;
        _following = true;
        _waitLeft = afterSeconds;
        _dwindlesFrom = 0;
    }

    public override void Tick(float seconds)
    {
        if (!_following || (_waitLeft -= seconds) > 0) return;
        if (Target.IsAlive())
        {
            var way = Target!.Position - Node.Position;
            float far = way.Length(), step = _soulSettings.SpeedToTarget * seconds;
            Node.Position = step >= far ? Target.Position : Node.Position + way * (step / far);
            if (_dwindlesFrom == 0) _dwindlesFrom = MathF.Min(far, DwindlesFrom);
            Node.LocalScale = new Vector3(Math.Clamp((far - step) / _dwindlesFrom, 0.2f, 1));
            if (far - step >= REACH_THRESHOLD) return;
        }
        _following = false;
        OnParticleArrived();
    }

    protected override void DisposeInternal()
    {
        base.DisposeInternal();
        Target = null;
        _following = false;
    }
}
