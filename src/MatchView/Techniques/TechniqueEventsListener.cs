using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>
/// Presents one technique. Events start its short effects. Its lasting effect follows the predicted frame, because no event ends
/// a use that was only predicted. The methods get null for a hero without a view, and then show nothing.
/// </summary>
sealed class TechniqueEventsListener(
    TechniqueViewData viewData, SimulationRunner runner, IParticlesEffectsService effects) : IEntityEventsListener
{
    OncePerUse _trigger, _start, _finish;
    ParticleEffectView? _currentParticles;
    EntityRef _technique;

    Frame Predicted => runner.CurrentPredictedFrame;

    public void OnInitialized(EntityRef entity) => _technique = entity;

    public void OnDisposed() => Release();

    public void OnAutoTechniqueTrigger(Node? hero) => PlayOn(hero, viewData.TriggerTechniqueParticles);

    public void OnAutoTechniquePerform(Node? hero) => PlayOn(hero, viewData.PerformTechniqueParticles);

    public void OnDefinitiveTechniqueTrigger(Node? hero)
    {
        if (_trigger.IsNew(Predicted)) PlayOn(hero, viewData.TriggerTechniqueParticles);
    }

    public void OnDefinitiveTechniqueStart(Node? hero)
    {
        if (hero is not null && _start.IsNew(Predicted)) Strike(hero.Position, viewData.StartParticles);
    }

    public void OnDefinitiveTechniqueFinish(Node? hero)
    {
        if (hero is not null && _finish.IsNew(Predicted)) Strike(hero.Position, viewData.FinishParticles);
    }

    public void OnUpdateDefinitive(in DefinitiveTechnique technique, Node hero)
    {
        if (technique.IsTriggered) Sustain(hero);
        else Release();
    }

    /// <summary>
    /// Lets the ultimate's lasting effect fade out, and forgets it. Must be called before the hero's view is gone, because the effect would
    /// then return to its pool, and another hero might use it.
    /// </summary>
    public void Release()
    {
        _currentParticles?.FadeOut();
        _currentParticles = null;
    }

    void Sustain(Node hero)
    {
        var id = viewData.PerformTechniqueParticles;
        if (_currentParticles is not null || id == ParticleUtils.NONE) return;

        _currentParticles = viewData.NoAttachToCharacter ? effects.SpawnAt(id, hero.Position) : effects.SpawnAsChild(id, hero);
        _currentParticles.Play();
    }

    void PlayOn(Node? hero, string effectId)
    {
        if (hero is not null && effectId != ParticleUtils.NONE) effects.SpawnAsChild(effectId, hero).Play();
    }

    /// <summary>Plays an effect that faces in the aimed direction. If the ultimate is round, the effect is scaled to its radius.</summary>
    void Strike(Vector3 place, string effectId)
    {
        if (effectId == ParticleUtils.NONE || !Predicted.TryGet<DefinitiveTechnique>(_technique, out var technique)) return;

        var shape = technique.Value.FindData(Predicted)?.GetShapeValues(Predicted, technique.Value.Source) ?? default;
        var radius = shape.Shape switch
        {
            eDefinitiveTechniqueShape.Circle => shape.Reach.ToFloat(),
            eDefinitiveTechniqueShape.OffsetCircle => shape.Breadth.ToFloat() / 2,
            _ => 1,
        };
        var facing = new Vector3(0, technique.Value.Direction.Heading.ToYaw(), 0);
        effects.SpawnAt(effectId, place, facing, new Vector3(radius)).Play();
    }
}
