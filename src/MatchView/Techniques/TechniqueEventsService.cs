/*
 * Routes the match's technique events to the listener of the technique that each event names, and
 * keeps an ultimate's lasting effect in step with the predicted frame. Short effects take the
 * event path set up in `SubscribeToEvents`; the lasting one is started or released in
 * `OnUpdateView`. Both paths find the hero's node through `ViewOf`.
 */
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class TechniqueEventModel(EntityRef entity, TechniqueViewData viewData, TechniqueEventsListener listener)
    : EntityEventModel<TechniqueEventsListener, TechniqueViewData>(entity, viewData, listener);

/// <summary>Passes events on to the presenters of techniques, with the hero's node, or null if the hero has no view.</summary>
sealed class TechniqueEventsService(
    SimulationRunner runner, CharacterEventsService heroes, Func<TechniqueViewData, TechniqueEventsListener> listenerFactory)
    : EntityEventsService<TechniqueEventsListener, TechniqueEventModel, TechniqueViewData>(runner)
{
    protected override TechniqueEventsListener CreateListener(TechniqueViewData viewData) => listenerFactory(viewData);

    protected override TechniqueEventModel CreateEntityModel(
        EntityRef entity, TechniqueViewData viewData, TechniqueEventsListener listener) =>
        new(entity, viewData, listener);

    protected override void SubscribeToEvents()
    {
        // The first lambda picks the technique as the key, not the hero, because a hero has two
        // techniques with separate listeners. The hero only supplies the node to play on.
        TryDistribution<EventAutoTechniqueTrigger>(
            e => e.technique, (model, e) => model.Listener.OnAutoTechniqueTrigger(ViewOf(e.character)));
        TryDistribution<EventAutoTechniquePerform>(
            e => e.technique, (model, e) => model.Listener.OnAutoTechniquePerform(ViewOf(e.character)));
        TryDistribution<EventDefinitiveTechniqueTrigger>(e => e.technique,
            (model, e) => model.Listener.OnDefinitiveTechniqueTrigger(ViewOf(e.character)));
        TryDistribution<EventDefinitiveTechniqueStart>(e => e.technique,
            (model, e) => model.Listener.OnDefinitiveTechniqueStart(ViewOf(e.character)));
        TryDistribution<EventDefinitiveTechniqueFinish>(e => e.technique,
            (model, e) => model.Listener.OnDefinitiveTechniqueFinish(ViewOf(e.character)));
    }

    protected override void OnUpdateView(TechniqueEventModel model)
    {
        var isThere = Runner.CurrentPredictedFrame.TryGet<DefinitiveTechnique>(model.EntityRef, out var technique);
        // A basic attack has no `DefinitiveTechnique`, so it takes the `else` branch too. Calling
        // `Release` repeatedly does nothing more, as the listener forgets its effect the first
        // time. Without this branch, the effect would outlast a technique that a corrected
        // prediction has removed.
        if (isThere && ViewOf(technique.Value.Source) is { } hero) model.Listener.OnUpdateDefinitive(technique.Value, hero);
        else model.Listener.Release();
    }

    Node? ViewOf(EntityRef hero) => heroes.TryGet(hero, out var model) ? model.ViewData.Node : null;
}
