using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// <summary>Presents one attack: its size, its arc, and the effects of its start, its hits and its end.</summary>
sealed class AttackEventsListener(
    AttackViewData viewData, IParticlesEffectsService effects, IAttackModelRepository repository, SimulationRunner runner)
    : IEntityEventsListener
{
    (EntityRef Source, Vector2 Target, Vector3 Size) _shown;

    /// <summary>Shows the attack as it is now. After a correction, an attack can appear in mid-flight without an event.</summary>
    public void OnInitialized(EntityRef entity)
    {
        if (repository.GetAttack(entity) is { } attack) Launch(attack);
    }

    public void OnDisposed() => _shown = default;

    public void OnAttackCreated(Node? creator, in AttackSighting attack)
    {
        var model = repository.GetAttackViewDataModel(attack.Source);
        viewData.SetData(model.IsDefinitiveTechniqueActive, model.AttackAccount);
        Launch(attack);
        if (viewData.StartParticles == ParticleUtils.NONE) return;

        var start = Footing.Of(attack.Transform);
        var effect = effects.SpawnAt(viewData.StartParticles, start.Position, new Vector3(0, start.Yaw, 0), attack.Size);
        if (viewData.StartParticlesFollowPlayer && creator is not null) effect.Follow(creator);
        effect.Play();
    }

    /// <summary>Updates the attack's size, owner and target. An attack may grow, and a correction may change the others silently.</summary>
    public void OnUpdate(EntityRef entity)
    {
        if (repository.GetAttack(entity) is not { } attack || _shown == (attack.Source, attack.Target, attack.Size)) return;
        Show(attack);
        viewData.VerticalController?.Redirect(attack.Target);
    }

    public void OnAttackImpact(Vector3 position) => Play(viewData.ImpactParticles, position);

    public void OnAttackEnd(Vector3 position)
    {
        if (viewData.EndParticles != ParticleUtils.NONE) effects.SpawnAt(viewData.EndParticles, position, scale: _shown.Size).Play();
    }

    public void OnUpdatePercentageOfTTL() => viewData.VerticalController?.Tick();

    void Launch(in AttackSighting attack)
    {
        Show(attack);
        viewData.SetVerticalControllerData(attack.Transform.Position.ToWorld(), attack.Target);
        viewData.TryClearParticlesAndTrail();
    }

    void Show(in AttackSighting attack)
    {
        viewData.SetHostile(!runner.IsEntityLocalPlayer(attack.Source));
        viewData.SetSize(attack.Size);
        viewData.ShowTarget(attack.Target, attack.BlastRadius);
        _shown = (attack.Source, attack.Target, attack.Size);
    }

    void Play(string effectId, Vector3 position)
    {
        if (effectId != ParticleUtils.NONE) effects.SpawnAt(effectId, position).Play();
    }
}
