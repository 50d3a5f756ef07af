namespace Gorvash.Sim;

/// <summary>One stat of an entity with its modifiers.</summary>
[FrameData(463)]
public partial struct StatData
{
    public EStatType Type;
    /// <summary>Made with the first modifier, since most stats never have one.</summary>
    public FrameList<StatModifier> Modifiers;
    public EntityRef Entity;
    /// <summary>Value without modifiers.</summary>
    public FP BaseValue;
    /// <summary>Value with modifiers applied.</summary>
    public FP CurrentValueWithModifiers;
    /// <summary>Bounds of the value.</summary>
    public StatLimit StatLimit;

    /// <summary>Skills may answer a change of a stat with another change. Two of them would go on for ever, so the signals stop at this depth.</summary>
    public const int MaxSignalDepth = 8;

    /// <summary>
    /// A creator has one modifier on a stat, and one more for each altered state: the next one takes its place, with one more
    /// stack if it is stackable.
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

    /// <summary>True if one is left that can run out.</summary>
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

    /// <summary>Flat amounts first, then factors, then percentages; within one operation in the order of arrival.</summary>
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
