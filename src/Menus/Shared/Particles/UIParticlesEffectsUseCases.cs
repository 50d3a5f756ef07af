using System.Numerics;
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>Celebrates a gain. Nothing happens, and no place is looked up, until the sequence plays.</summary>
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

    /// <summary>It arrives also when there is no effect to show, so that no counter stays behind.</summary>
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
