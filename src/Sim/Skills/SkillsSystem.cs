/*
 * Reacts to signals of the match by running the skills of the entity each one concerns. Handlers
 * choose a trigger, the owner whose skills should hear it and any attack, source or target to pass
 * along, then call `Dispatch`. That gathers the owner's listening skills and goes over them in
 * passes, because one skill's effect can fulfil another's condition. `Start` bypasses the passes
 * and refreshes a single skill with `SIGNAL_INITIALIZE`. The class has no fields: skills are read
 * from the frame through the owner's `SkillsController`.
 */
using static Gorvash.Sim.eSkillTrigger;

namespace Gorvash.Sim;

/// <summary>Turns what happens in the match into the triggers of skills.</summary>
public sealed class SkillsSystem : SignalSystem,
    ISignalOnCharacterSkillAddedFromSpawn, ISignalOnCharacterCurrencyAdded, ISignalOnCharacterCurrencyRemoved,
    ISignalOnAutoTechniqueStart, ISignalOnCreateAttack, ISignalOnAttackHitEntity,
    ISignalOnEntityDamage, ISignalOnEntityHealed, ISignalOnEntityHealthReducedToZero, ISignalOnEntityDefeated,
    ISignalOnDefinitiveTechniqueReady, ISignalOnDefinitiveTechniqueStart,
    ISignalOnCharacterMovementStarted, ISignalOnCharacterMovementStopped,
    ISignalOnStatModifierAdded, ISignalOnStatModifierRemoved
{
    /// <summary>
    /// Only the new skill is started; the character's other skills are not run.
    /// </summary>
    public void OnCharacterSkillAddedFromSpawn(Frame frame, EntityRef character, EntityRef skill) => Start(frame, character, skill);

    /// <summary>
    /// Gains and losses share one trigger, and neither currency type nor amount is passed on, so a
    /// skill can't tell them apart from its parameters.
    /// </summary>
    public void OnCharacterCurrencyAdded(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountAdded) =>
        Dispatch(frame, SIGNAL_CURRENCY_CHANGED, character);

    public void OnCharacterCurrencyRemoved(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountRemoved) =>
        Dispatch(frame, SIGNAL_CURRENCY_CHANGED, character);

    public void OnAutoTechniqueStart(Frame frame, EntityRef source, EntityRef technique, EntityRef target) =>
        Dispatch(frame, SIGNAL_BASE_TECHNIQUE_USED, source);

    public void OnCreateAttack(Frame frame, EntityRef attackEntity, EntityRef sourceEntity) =>
        Dispatch(frame, SIGNAL_ATTACK_CREATED, sourceEntity, new() { Attack = attackEntity });

    public void OnAttackHitEntity(Frame frame, EntityRef attack, EntityRef source, EntityRef target)
    {
        // Both sides get the same parameters, so `Source` is still the attacker when the target's
        // skills run. The attacker's skills go first.
        var hit = new SkillParameters { Attack = attack, Source = source, Target = target };
        Dispatch(frame, SIGNAL_ATTACK_IMPACTED, source, hit);
        Dispatch(frame, SIGNAL_ATTACK_IMPACTED_INVERSE, target, hit);
    }

    public void OnEntityDamage(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage)
    {
        // The general health trigger runs before the specific one, here and in `OnEntityHealed`. A
        // skill listening to both is refreshed for each.
        Dispatch(frame, SIGNAL_HEALTH_CHANGED, target);
        Dispatch(frame, SIGNAL_ENTITY_DAMAGED, target);
    }

    public void OnEntityHealed(Frame frame, EntityRef target)
    {
        Dispatch(frame, SIGNAL_HEALTH_CHANGED, target);
        Dispatch(frame, SIGNAL_ENTITY_HEALED, target);
    }

    public void OnEntityHealthReducedToZero(Frame frame, EntityRef target, FP damageApplied, EntityRef creator, EntityRef sourceOfDamage)
    {
        Dispatch(frame, SIGNAL_HEALTH_REDUCED_TO_ZERO, target);
        // The owner here is the entity that dealt the damage, and `Target` is the one whose health
        // ran out. The target's own skills have already run by then.
        Dispatch(frame, SIGNAL_ENEMY_HEALTH_REDUCED_TO_ZERO, sourceOfDamage, new() { Attack = creator, Target = target });
    }

    /// <summary>
    /// Runs the skills of whoever dealt the last damage, not those of the defeated entity.
    /// </summary>
    public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage) =>
        Dispatch(frame, SIGNAL_ENTITY_DEFEATED, sourceOfLastDamage);

    public void OnDefinitiveTechniqueReady(Frame frame, EntityRef source, EntityRef technique) =>
        Dispatch(frame, SIGNAL_DEFINITIVE_READY, source);

    public void OnDefinitiveTechniqueStart(Frame frame, EntityRef source, EntityRef technique) =>
        Dispatch(frame, SIGNAL_DEFINITIVE_TRIGGER, source);

    public void OnCharacterMovementStarted(Frame frame, EntityRef character) =>
        Dispatch(frame, SIGNAL_CHARACTER_MOVEMENT_STARTED, character);

    public void OnCharacterMovementStopped(Frame frame, EntityRef character) =>
        Dispatch(frame, SIGNAL_CHARACTER_MOVEMENT_STOPPED, character);

    public void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier)
    {
        // The skill that created the modifier is left out, or its own change of defense would
        // trigger it again. Two skills can still set each other off; `StatData.MaxSignalDepth`
        // bounds that.
        if (type == EStatType.Defense) Dispatch(frame, SIGNAL_DEFENSE_STAT_MODIFIER_ADDED, entity, except: modifier.Creator);
    }

    public void OnStatModifierRemoved(Frame frame, EntityRef entity, EStatType type, StatModifier modifier)
    {
        if (type == EStatType.Defense) Dispatch(frame, SIGNAL_DEFENSE_STAT_MODIFIER_REMOVED, entity, except: modifier.Creator);
    }

    /// <summary>Triggers a skill that is new or has a new level.</summary>
    public static void Start(Frame frame, EntityRef owner, EntityRef skill) => Refresh(frame, SIGNAL_INITIALIZE, skill, owner, default);

    /// <summary>
    /// Runs the owner's skills that have this trigger. One skill's effect may fulfil the condition
    /// of an earlier one, so unfulfilled conditions are checked again until no further skill acts.
    /// </summary>
    static void Dispatch(Frame frame, eSkillTrigger trigger, EntityRef owner, SkillParameters parameters = default,
        EntityRef except = default)
    {
        // The set of listeners is fixed here, so a skill that an effect adds during the passes is
        // not run for this trigger.
        var pending = Listeners(frame, trigger, owner, except);
        parameters = parameters with { Given = SkillParameters.GivenBy(trigger) };

        // Example: of A, B and C, only B's condition holds at first. Pass one refreshes B and
        // keeps A and C; if B's effect fulfils A, pass two refreshes A; pass three changes nothing
        // and ends the loop with C left over.
        while (!pending.IsEmpty)
        {
            var waiting = 0;
            foreach (var skill in pending)
            {
                // A skill without a `SkillUse` is dropped for good: it is not counted as waiting,
                // so the last step skips it too.
                if (SkillUse.Of(frame, skill, owner, parameters) is not { } use) continue;

                // Waiting skills are moved to the front of the same span. `waiting` never passes
                // the position being read, so no unread skill is overwritten and their order is
                // kept.
                if (use.Data.CheckConditional(frame, use)) use.Data.Refresh(frame, use);
                else pending[waiting++] = skill;
            }

            // Without this exit, skills whose condition stays unfulfilled would loop forever. Any
            // other pass shortens the span, so n listeners need at most n passes.
            if (waiting == pending.Length) break;
            pending = pending[..waiting];
        }

        // Skills still waiting are refreshed once anyway, so a skill's `Refresh` must cope with an
        // unfulfilled condition.
        foreach (var skill in pending) Refresh(frame, trigger, skill, owner, parameters);
    }

    static Span<EntityRef> Listeners(Frame frame, eSkillTrigger trigger, EntityRef owner, EntityRef except)
    {
        // An owner without a `SkillsController` has no listeners, which makes the whole dispatch
        // do nothing.
        if (!frame.TryGet<SkillsController>(owner, out var controller)) return [];

        var skills = frame.Resolve(controller.Value.Skills).Span;
        // Sized for the case that all skills listen; only the filled part is returned.
        var listeners = frame.Scratch<EntityRef>(skills.Length);
        var count = 0;
        foreach (var skill in skills)
        {
            if (!frame.TryGet<Skill>(skill, out var found))
            {
                if (frame.IsVerified)
                    Log.Error($"SkillSystem.SkillDispatcherWithMultiplePasses: Couldn't get Skill component in EntityRef: {skill}");
            }
            else if (skill != except && found.Value.ListensTo(trigger))
            {
                listeners[count++] = skill;
            }
        }

        return listeners[..count];
    }

    static void Refresh(Frame frame, eSkillTrigger trigger, EntityRef skill, EntityRef owner, in SkillParameters parameters)
    {
        // Listening is checked again because effects that ran since the listeners were gathered
        // may have changed the skill.
        if (Listens(frame, skill, trigger) && SkillUse.Of(frame, skill, owner, parameters) is { } use) use.Data.Refresh(frame, use);
    }

    /// <summary>
    /// A missing `Skill` component counts as not listening and, unlike in `Listeners`, is not
    /// logged.
    /// </summary>
    static bool Listens(Frame frame, EntityRef skill, eSkillTrigger trigger) =>
        frame.TryGet<Skill>(skill, out var found) && found.Value.ListensTo(trigger);
}

public interface ISignalOnCharacterSkillAddedFromSpawn : ISignal
{
    void OnCharacterSkillAddedFromSpawn(Frame frame, EntityRef character, EntityRef skill);
}

[Event(5)]
public readonly partial record struct EventSkillApplied(EntityRef skill, EntityRef source);

/// <summary>A skill has reacted to a hit. `target` is the other fighter: the one that hit the skill's owner, or was hit by it.</summary>
[Event(6)]
public readonly partial record struct EventSkillAppliedTo(EntityRef skill, EntityRef source, EntityRef target);
