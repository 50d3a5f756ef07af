namespace Gorvash.Sim;

/// <summary>
/// Attack types and altered states that skills add to a hero's basic attacks. Each is stored with the skill that added it.
/// </summary>
public partial struct AutoTechnique
{
    public void AddAttackType(Frame frame, eAttackType type, EntityRef creator) =>
        frame.Ensure(ref AttackTypeModifiers).Add(new() { Type = type, Creator = creator });

    public void AddAlteredStateConfiguration(Frame frame, eAlteredStateType type, FP duration, EntityRef creator) =>
        frame.Ensure(ref AlteredStateModifiers)
            .Add(new() { Configuration = new() { Type = type, Duration = duration }, Creator = creator });

    public readonly void RemoveAttackTypes(Frame frame, EntityRef creator)
    {
        var grants = frame.Resolve(AttackTypeModifiers);
        for (var i = grants.Count - 1; i >= 0; i--)
            if (grants[i].Creator == creator)
                grants.RemoveAt(i);
    }

    public readonly void RemoveAlteredStates(Frame frame, EntityRef creator)
    {
        var grants = frame.Resolve(AlteredStateModifiers);
        for (var i = grants.Count - 1; i >= 0; i--)
            if (grants[i].Creator == creator)
                grants.RemoveAt(i);
    }

    /// <summary>Returns the added attack types without duplicates, in the order in which they were added.</summary>
    public readonly ReadOnlySpan<eAttackType> GetAttackTypes(Frame frame) =>
        Distinct(frame, AttackTypeModifiers, static grant => grant.Type);

    /// <summary>
    /// Returns the added altered states in the order in which they were added. Each pair of type and duration appears once.
    /// </summary>
    public readonly ReadOnlySpan<AlteredStateConfiguration> GetAlteredStates(Frame frame) =>
        Distinct(frame, AlteredStateModifiers, static grant => grant.Configuration);

    static ReadOnlySpan<T> Distinct<TGrant, T>(Frame frame, FrameList<TGrant> handle, Func<TGrant, T> granted)
        where TGrant : unmanaged where T : unmanaged
    {
        var grants = frame.Resolve(handle).Span;
        var distinct = frame.Scratch<T>(grants.Length);
        var count = 0;
        foreach (var grant in grants)
            if (distinct[..count].IndexOf(granted(grant), EqualityComparer<T>.Default) < 0)
                distinct[count++] = granted(grant);
        return distinct[..count];
    }
}

/// <summary>An attack type added to a technique's attacks by some entity.</summary>
[FrameData(379)]
public partial record struct AttackTypeModifier
{
    public eAttackType Type;
    /// <summary>Entity that added it.</summary>
    public EntityRef Creator;
}

/// <summary>An altered state added to a technique's attacks by some entity.</summary>
[FrameData(373)]
public partial record struct AlteredStateModifier
{
    /// <summary>Entity that added it.</summary>
    public EntityRef Creator;
    /// <summary>The altered state and duration.</summary>
    public AlteredStateConfiguration Configuration;
}
