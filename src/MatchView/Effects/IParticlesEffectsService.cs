using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// Effects by id, from pools. A spawned effect waits until it is played.
public interface IParticlesEffectsService : IDisposable
{
    void Initialize(IParticlesEffectsEventsListener listener);
    void Tick(float seconds);

    ParticleEffectView Spawn(string id);

    /// The angles are in degrees.
    ParticleEffectView SpawnAt(string id, Vector3 position, Vector3 angles = default, Vector3? scale = null);

    /// It goes wherever the parent goes, and back to its pool when the parent is gone.
    ParticleEffectView SpawnAsChild(string id, Node parent);

    void Despawn(ParticleEffectView view);
}

public interface IParticlesEffectsEventsListener
{
    void OnParticleStopped(ParticleEffectView view);
    void OnParticleArrived(ParticleEffectView view);
}

sealed class GameplayParticleEffectEventsListener(IParticlesEffectsService effects) : IParticlesEffectsEventsListener
{
    /// A soul has reached its hero, and is about to go back to its pool.
    public event Action<ParticleEffectView>? Arrived;

    public void OnParticleStopped(ParticleEffectView view) => effects.Despawn(view);

    public void OnParticleArrived(ParticleEffectView view)
    {
        Arrived?.Invoke(view);
        effects.Despawn(view);
    }
}
