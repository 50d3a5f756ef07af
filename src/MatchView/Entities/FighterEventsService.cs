using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>What heroes and enemies have in common: skills and altered states.</summary>
interface IFighterEventsListener : IEntityEventsListener
{
    /// <summary>Called once per picture, after the events.</summary>
    void OnUpdate();

    void OnSkillApplied(string skillId);

    void OnSkillAppliedTo(string skillId);

    void OnAlteredStateApplied(eAlteredStateType type);

    void OnAlteredStateDeapplied(eAlteredStateType type);
}

abstract class FighterEventsService<TListener, TModel, TViewData>(SimulationRunner runner)
    : EntityEventsService<TListener, TModel, TViewData>(runner)
    where TListener : class, IFighterEventsListener
    where TModel : EntityEventModel<TListener, TViewData>
    where TViewData : Component
{
    protected override void SubscribeToEvents()
    {
        TryDistribution<EventSkillApplied>(e => e.source, (model, e) =>
        {
            if (SkillId(e.skill, e.source) is { } id) model.Listener.OnSkillApplied(id);
        });
        TryDistribution<EventSkillAppliedTo>(e => e.target, (model, e) =>
        {
            if (SkillId(e.skill, e.target) is { } id) model.Listener.OnSkillAppliedTo(id);
        });
        TryDistribution<EventAlteredStateApplied>(e => e.character, (model, e) => model.Listener.OnAlteredStateApplied(e.type));
        TryDistribution<EventAlteredStateDeapplied>(e => e.character, (model, e) => model.Listener.OnAlteredStateDeapplied(e.type));
    }

    protected override void OnUpdateView(TModel model) => model.Listener.OnUpdate();

    /// <summary>Returns `key` if the actor is the local hero, otherwise `EntityRef.None`. For events that concern only that hero.</summary>
    protected EntityRef IfLocal(EntityRef actor, EntityRef key) => Runner.IsEntityLocalPlayer(actor) ? key : EntityRef.None;

    string? SkillId(EntityRef skill, EntityRef receiver)
    {
        var frame = Runner.CurrentPredictedFrame;
        return frame.Exists(receiver) ? SkillUse.Of(frame, skill, receiver)?.Data.id : null;
    }
}
