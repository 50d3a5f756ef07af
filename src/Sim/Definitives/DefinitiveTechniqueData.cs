namespace Gorvash.Sim;

/// <summary>
/// What a hero's ultimate does. The `DefinitiveTechnique` component runs the cycle
/// and calls these methods. The length of an aim is its strength, at most 1.
/// </summary>
[AssetKind(191)]
public abstract class DefinitiveTechniqueData : Asset
{
    public string id = "";
    public string attackPrototypePath = "";

    /// <summary>Seconds between the trigger and the start.</summary>
    public FP delayAnimation;

    /// <summary>The hero goes on attacking while the technique is active.</summary>
    public bool keepAutoAttack;

    public bool blockMovementDuringDefinitiveDelay;

    /// <summary>Reads the values that this ultimate needs from its record.</summary>
    /// <exception cref="ArgumentException">A value is missing or makes no sense.</exception>
    public virtual void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states) { }

    public virtual DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero) => default;

    /// <summary>
    /// Returns how near a target must be to be worth the ultimate. That is less
    /// than the full reach, because targets keep walking during the wind-up.
    /// </summary>
    public virtual FP GetUsefulReach(Frame frame, EntityRef hero) => GetShapeValues(frame, hero).Reach * FP.Ratio(85, 100);

    /// <summary>Returns the seconds from the trigger until the ultimate strikes a target at this distance.</summary>
    public virtual FP GetTimeToStrike(FP distance) => delayAnimation;

    /// <summary>Returns the aim that hits a place. `way` leads from the hero to that place.</summary>
    public virtual FPVector2 AimAt(Frame frame, EntityRef hero, FPVector2 way) => way.Normalized;

    /// <summary>Returns how long this use stays active, in seconds.</summary>
    public virtual FP GetTTL(Frame frame, EntityRef hero, FPVector2 direction) => StatOf(frame, hero, EStatType.DefinitiveAttackTTL);

    public void Start(Frame frame, FPVector2 direction, ref DefinitiveTechnique technique)
    {
        if (!frame.Exists(technique.Source)) return;

        frame.Signals.OnDefinitiveTechniqueStart(technique.Source, technique.Self);
        StartInternal(frame, direction, ref technique);
        frame.Events.DefinitiveTechniqueStart(technique.Self, technique.Source);
    }

    public void Finish(Frame frame, ref DefinitiveTechnique technique)
    {
        frame.Events.DefinitiveTechniqueFinish(technique.Self, technique.Source);
        frame.Signals.OnDefinitiveTechniqueFinish(technique.Source, technique.Self);
        FinishInternal(frame, ref technique);
    }

    /// <summary>Removes what the technique has placed in the arena. Also called if the hero is defeated while it is active.</summary>
    public virtual void Dispose(Frame frame, ref DefinitiveTechnique technique) { }

    protected abstract void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique);

    protected virtual void FinishInternal(Frame frame, ref DefinitiveTechnique technique) { }

    protected static FP Named(IReadOnlyDictionary<string, FP> values, string key) =>
        values.TryGetValue(key, out var value) ? value : throw new ArgumentException($"The value \"{key}\" is missing.");

    protected static FP StatOf(Frame frame, EntityRef hero, EStatType type) => StatsHelper.GetCurrentValueWithModifiers(frame, hero, type);

    protected static FP DamageOf(Frame frame, EntityRef hero) => StatOf(frame, hero, EStatType.DefinitiveAttackDamage);

    /// <summary>How far the hero's basic attack reaches.</summary>
    protected static FP RangeOf(Frame frame, EntityRef hero) => frame.Get<Detection>(hero).Distance;

    /// <summary>Applies stat effects to the hero itself.</summary>
    protected static void Grant(Frame frame, EntityRef hero, StatEffect[] effects)
    {
        foreach (var effect in effects) StatsHelper.AddModifier(frame, hero, hero, hero, effect);
    }

    protected static void Revoke(Frame frame, EntityRef hero, StatEffect[] effects)
    {
        foreach (var effect in effects) StatsHelper.TryRemoveModifier(frame, hero, hero, effect);
    }

    protected static void EndInvincibility(Frame frame, EntityRef hero, FP delay)
    {
        if (!frame.TryGet<Invincibility>(hero, out var invincibility)) return;

        if (delay < DefinitiveTechnique.Instant) invincibility.Value.DeactivateInstantly();
        else invincibility.Value.DeactivateWithDelay(delay);
    }

    protected EntityRef CreateAttack(Frame frame, in DefinitiveTechnique technique) =>
        AttackCreationHelpers.CreateAttackFromEntityPrototypePath(frame, attackPrototypePath, technique.Source);

    /// <summary>Creates a blast around the hero.</summary>
    protected void Blast(Frame frame, in DefinitiveTechnique technique, in AttackConfiguration blast) =>
        AttackCreationHelpers.ConfigureAreaAttack(
            frame, CreateAttack(frame, technique), technique.Source, technique.Self, technique.Source, blast);

    /// <summary>Restarts an attack's trajectory from another place and in another direction.</summary>
    protected static void Relaunch(Frame frame, EntityRef attackEntity, FPVector2 start, FPVector2 direction)
    {
        if (frame.TryGet<Attack>(attackEntity, out var attack) && frame.Find(attack.Value.AttackData) is { } kind)
            frame.Find(kind.Trajectory)?.OnCreate(frame, attackEntity, attack.Value.Source, start, direction);
    }
}

/// <summary>The area that an ultimate will cover, as the aim indicator shows it and automatic aiming uses it.</summary>
/// <param name="Reach">A circle's or sector's radius, a rectangle's length, or an offset circle's greatest distance.</param>
/// <param name="Breadth">A sector's opening in radians, a rectangle's width, or an offset circle's diameter.</param>
/// <param name="Nearest">An offset circle's smallest distance from the hero.</param>
public readonly record struct DefinitiveTechniqueShapeValues(
    eDefinitiveTechniqueShape Shape, FP Reach, FP Breadth = default, FP Nearest = default)
{
    /// <summary>Whether a weak aim makes the area shorter.</summary>
    public bool ReachFollowsAim { get; init; }

    /// <summary>Whether a weak aim makes the area narrower.</summary>
    public bool BreadthFollowsAim { get; init; }
}

public enum eDefinitiveTechniqueShape
{
    Circle = 0,
    Sector = 1,
    Rectangle = 2,
    OffsetCircle = 3,
}
