using System.Numerics;
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>Celebrates gains. The effects start when the returned sequence plays, and positions are only read then.</summary>
sealed class UIParticlesEffectsUseCases(UIParticlesService particles, IGorvashSoundService soundService)
{
    public Sequence ShowResourceExplosion(eResource resource, Node source) =>
        ShowParticleExplosion(resource + UIParticlesEffects.Explosion, source);

    public Sequence ShowParticleExplosion(string type, Node source) =>
        particles.Container.Sequence().AppendCallback(() => particles.Play(type, source));

    public Sequence AddResourceAnimated(eResource resource, Node source, Node target, Action? arrived = null) =>
        AddParticleAnimated(resource + UIParticlesEffects.ToTarget, source, target, () =>
        {
            soundService.PlaySound(resource.Look().Collected);
            arrived?.Invoke();
        });

    /// <summary>Lets an effect fly to `target`. Calls `arrived` even if there is no such effect, so that counters are updated.</summary>
    public Sequence AddParticleAnimated(string type, Node source, Node target, Action? arrived = null)
    {
        UIParticles? swarm = null;
        var start = Vector2.Zero;

        void Fly(float way) => swarm?.Node.MovePivotTo(Vector2.Lerp(start, target.Rect.InWindow.Centre, way));

        void End()
        {
            if (swarm is not null) particles.Despawn(swarm);
            swarm = null;
        }

        return particles.Container.Sequence()
            .AppendCallback(() => (swarm, start) = (particles.Play(type, source), source.Rect.InWindow.Centre))
            .Append(particles.Container.Tween(UIParticlesEffects.FlightSeconds, Fly).Eased(Ease.InCubic))
            .AppendCallback(() =>
            {
                End();
                target.Punch(.25f, .3f);
                arrived?.Invoke();
            })
            .OnKill(End);
    }
}
