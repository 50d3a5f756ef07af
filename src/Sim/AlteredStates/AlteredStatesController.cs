namespace Gorvash.Sim;

/// <summary>The altered states currently on an entity.</summary>
[FrameData(571)]
public partial struct AlteredStatesController : IComponent
{
    /// <summary>The entity takes no altered states.</summary>
    public bool Immune;
    /// <summary>The entity's altered states, one per type.</summary>
    [AllocatedOnAdd] public FrameDictionary<eAlteredStateType, AlteredState> AlteredStatesDict;

    /// <summary>
    /// Applies a state, unless the entity is immune. A state of the same
    /// type is renewed if the creator is the same, and replaced otherwise.
    /// </summary>
    public void Apply(Frame frame, EntityRef creator, EntityRef source, EntityRef target, eAlteredStateType type, FP duration)
    {
        if (Immune || frame.FindDynamic<AlteredStateData>(AlteredStateData.IdOf(type)) is null) return;

        var states = frame.Ensure(ref AlteredStatesDict);
        states.TryAdd(type, default);
        ref var state = ref states[type];
        if (state.Creator != creator) state.Deapply(frame);

        state.Apply(frame, creator, source, target, new AlteredStateConfiguration { Type = type, Duration = duration });

        // `AlteredState.Apply` has raised this event already, so the view gets it twice.
        frame.Events.AlteredStateApplied(target, type, duration);
    }

    public readonly void Update(Frame frame)
    {
        foreach (var state in frame.Resolve(AlteredStatesDict)) state.Value.Update(frame);
    }

    public readonly void DeapplyAll(Frame frame)
    {
        foreach (var state in frame.Resolve(AlteredStatesDict)) state.Value.Deapply(frame);
    }

    public void MakeImmune(Frame frame)
    {
        Immune = true;
        DeapplyAll(frame);
    }

    public void RemoveImmunity() => Immune = false;

    public readonly bool CanAttack(Frame frame)
    {
        foreach (var state in frame.Resolve(AlteredStatesDict))
        {
            if (state.Value.IsActive && frame.TryFindDynamic<AlteredStateData>(state.Value.DataId, out var data) && !data.canAttack)
                return false;
        }
        return true;
    }

    public readonly bool IsAlteredStateActive(Frame frame, eAlteredStateType type) =>
        frame.Resolve(AlteredStatesDict).TryGet(type, out var state) && state.Value.IsActive;

    /// <summary>Returns the active states as a new list. Only for the view, since ticks must not allocate.</summary>
    public readonly List<eAlteredStateType> GetActiveAlteredStates(Frame frame)
    {
        var active = new List<eAlteredStateType>();
        foreach (var state in frame.Resolve(AlteredStatesDict))
        {
            if (state.Value.IsActive) active.Add(state.Key);
        }
        return active;
    }
}

/// <summary>Removes altered states whose duration has run out.</summary>
public sealed class AlteredStatesSystem : GameplaySystem<AlteredStatesController>
{
    protected override void Tick(Frame frame, EntityRef entity, ref AlteredStatesController controller) => controller.Update(frame);
}

[Event(43)]
public readonly partial record struct EventAlteredStateApplied(EntityRef character, eAlteredStateType type, FP duration);

[Event(44)]
public readonly partial record struct EventAlteredStateDeapplied(EntityRef character, eAlteredStateType type);
