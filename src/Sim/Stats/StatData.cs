namespace Gorvash.Sim;

/// <summary>One stat of an entity with its modifiers.</summary>
[FrameData(463)]
public partial struct StatData
{
    public EStatType Type;
    /// <summary>Allocated with the first modifier, since most stats never have one.</summary>
    public FrameList<StatModifier> Modifiers;
    public EntityRef Entity;
    /// <summary>Value without modifiers.</summary>
    public FP BaseValue;
    /// <summary>Value with modifiers applied.</summary>
    public FP CurrentValueWithModifiers;
    /// <summary>Bounds of the value.</summary>
    public StatLimit StatLimit;

    /// <summary>
    /// How many signals about stat changes may be nested. Two skills that react to each other's changes would otherwise never stop.
    /// </summary>
    public const int MaxSignalDepth = 8;

    /// <summary>
    /// Adds a modifier. It replaces the earlier one of the same creator and altered state and, if it is stackable, has one more stack.
    /// </summary>
    public void AddModifier(Frame frame, StatModifier modifier)
    {
        var stored = modifier;
        stored.Init(frame);
        Store(frame.Ensure(ref Modifiers), stored);
        if (stored.CanExpire) frame.Get<Stats>(Entity).HasExpiringModifiers = true;
        RefreshValueWithModifiers(frame);
        Announce(frame, Entity, Type, modifier, added: true);
    }

    public void RemoveModifier(Frame frame, StatModifier modifier)
    {
        frame.Resolve(Modifiers).Remove(modifier);
        RefreshValueWithModifiers(frame);
        Announce(frame, Entity, Type, modifier, added: false);
    }

    public readonly bool TryGetModifier(
        Frame frame, EntityRef creator, EntityRef self, out StatModifier modifier, eAlteredStateType state = eAlteredStateType.None)
    {
        foreach (ref var stored in frame.Resolve(Modifiers).Span)
        {
            if (stored.Creator != creator || stored.Self != self || stored.State != state) continue;

            modifier = stored;
            return true;
        }
        modifier = default;
        return false;
    }

    /// <summary>Advances all modifiers by one tick and removes the expired ones. Returns true if one that can expire is left.</summary>
    public bool TickModifiers(Frame frame)
    {
        var anyLeft = false;
        foreach (ref var modifier in frame.Resolve(Modifiers).Backwards())
        {
            if (modifier.Tick(frame)) RemoveModifier(frame, modifier);
            else anyLeft |= modifier.CanExpire;
        }

        return anyLeft;
    }

    /// <summary>
    /// Applies flat amounts first, then factors, then percentages; those of one operation in the order in which they were added.
    /// </summary>
    public void RefreshValueWithModifiers(Frame frame)
    {
        var value = BaseValue;
        var modifiers = frame.Resolve(Modifiers).Span;
        for (var operation = EOperation.AddFlat; operation <= EOperation.SubtractPercentage; operation++)
        {
            foreach (ref var modifier in modifiers)
            {
                if (modifier.Effect.Operation == operation)
                    OperationsHelper.ApplyOperation(ref value, operation, modifier.AmountToApply, StatLimit.Max);
            }
        }
        CurrentValueWithModifiers = FPMath.Clamp(value, StatLimit.Min, StatLimit.Max);
    }

    static void Store(ListView<StatModifier> modifiers, StatModifier modifier)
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

    static void Announce(Frame frame, EntityRef entity, EStatType type, StatModifier modifier, bool added)
    {
        ref var depth = ref frame.Global.StatSignalDepth;
        if (depth < MaxSignalDepth)
        {
            depth++;
            if (added) frame.Signals.OnStatModifierAdded(entity, type, modifier);
            else frame.Signals.OnStatModifierRemoved(entity, type, modifier);
            depth--;
        }
        else if (frame.IsVerified)
        {
            Log.Error($"#Stats# Changes of {type} of {entity} keep causing one another; stopped. Check its skills.");
        }

        if (added) frame.Events.StatModifierAdded(entity, type, modifier);
        else frame.Events.StatModifierRemoved(entity, type, modifier);
    }
}
