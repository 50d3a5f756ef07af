namespace Gorvash.Sim;

/// <summary>One status stat of an entity with its modifiers.</summary>
[FrameData(491)]
public partial struct StatusStatData
{
    /// <summary>The stat that holds the upper limit, for example `MaxHealth`.</summary>
    public EStatType MaxValue;
    public EStatusStatType Type;
    /// <summary>Allocated when the first modifier is stored.</summary>
    public FrameList<StatusStatModifier> Modifiers;
    public EntityRef Entity;
    public FP CurrentValue;
    public FP InitialValue;

    /// <summary>Starts with the maximum value, so the entity's stats must be set up first.</summary>
    public void Initialize(Frame frame, EntityRef entity, EStatusStatType type)
    {
        Type = type;
        Entity = entity;
        CurrentValue = GetMax(frame);
    }

    public readonly FP GetMax(Frame frame) => StatsHelper.GetCurrentValueOrZero(frame, Entity, MaxValue);

    /// <summary>
    /// Applies a one-time modifier at once, and stores any other. A stored
    /// modifier replaces the earlier one of the same creator and altered state.
    /// </summary>
    public void AddModifier(Frame frame, StatusStatModifier modifier)
    {
        var started = modifier;
        started.Init();
        if (modifier.Effect.Application == EStatusStatModifierApplication.OneTime)
        {
            Apply(frame, started);
            return;
        }

        Store(frame.Ensure(ref Modifiers), started);
        frame.Signals.OnStatusStatModifierAdded(Entity, Type, modifier);
        frame.Events.StatusStatModifierAdded(Entity, Type, modifier);
    }

    /// <summary>Removes a stored modifier. The changes that it has already made stay.</summary>
    public readonly void RemoveModifier(Frame frame, StatusStatModifier modifier)
    {
        frame.Resolve(Modifiers).Remove(modifier);
        frame.Signals.OnStatusStatModifierRemoved(Entity, Type, modifier);
        frame.Events.StatusStatModifierRemoved(Entity, Type, modifier);
    }

    public void Update(Frame frame)
    {
        if (CurrentValue != 0) CurrentValue = FPMath.Min(CurrentValue, GetMax(frame));
        if (frame.Resolve(Modifiers).Count == 0) return;

        ApplyModifiersIfTriggered(frame);
        foreach (ref var modifier in frame.Resolve(Modifiers).Backwards())
        {
            if (modifier.Tick(frame)) RemoveModifier(frame, modifier);
        }
    }

    void ApplyModifiersIfTriggered(Frame frame)
    {
        foreach (ref var modifier in frame.Resolve(Modifiers))
        {
            if (!modifier.ShouldBeTriggered) continue;

            modifier.ShouldBeTriggered = false;
            Apply(frame, modifier);
        }
    }

    void Apply(Frame frame, StatusStatModifier modifier)
    {
        modifier.Apply(frame, ref CurrentValue, GetMax(frame));
        frame.Signals.OnStatusStatModifierApplied(Entity, Type, modifier);
        frame.Events.StatusStatModifierApplied(Entity, Type, modifier);
    }

    static void Store(ListView<StatusStatModifier> modifiers, StatusStatModifier modifier)
    {
        foreach (ref var stored in modifiers.Span)
        {
            if (stored.Creator != modifier.Creator || stored.State != modifier.State) continue;

            if (modifier.Effect.IsStackable) modifier.SetStacks(stored.Stacks + 1);
            stored = modifier;
            return;
        }
        modifiers.Add(modifier);
    }
}
