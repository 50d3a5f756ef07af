namespace Gorvash.Sim;

/// <summary>A dash inside an aura that pushes everyone out of the way. The hero is invincible during the dash.</summary>
public sealed class ZodoDefinitiveTechniqueData : AuraDefinitiveTechniqueData
{
    /// <summary>The force that moves the hero during the dash.</summary>
    public FP dashSpeedMultiplier;

    public FP recoil;

    /// <summary>Subtracted from `auraSize` to get the diameter of the aura's collider.</summary>
    public FP shieldAndFireDifference;

    /// <summary>
    /// Converts the dash's force and duration into its length, for `GetShapeValues`.
    /// The factor depends on the hero's mass and drag, and must change with them.
    /// </summary>
    public FP visualsMagicNumber;

    public FP invincibilityOffDelay;

    /// <summary>Stat effects for the hero during the dash.</summary>
    public StatEffect[] statModifiers = [];

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        base.SetData(values, effects, states);
        dashSpeedMultiplier = Named(values, "DASH_SPEED_MULTIPLIER");
        recoil = Named(values, "RECOIL");
        shieldAndFireDifference = Named(values, "SHIELD_BORDER");
        visualsMagicNumber = Named(values, "VISUALS_MAGIC_NUMBER");
        invincibilityOffDelay = Named(values, "INVINCIBILITY_OFF_DELAY");
        statModifiers = effects;
    }

    public override DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero)
    {
        var speed = visualsMagicNumber * (dashSpeedMultiplier * frame.DeltaTime);
        return new(eDefinitiveTechniqueShape.Rectangle, StatOf(frame, hero, EStatType.DefinitiveAttackTTL) * speed, 2 * auraSize);
    }

    public override FP GetUsefulReach(Frame frame, EntityRef hero) => GetShapeValues(frame, hero).Reach;

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        var hero = technique.Source;
        var aura = Raise(frame, ref technique, AuraOf(DamageOf(frame, hero)) with { Recoil = recoil });
        var radius = (auraSize - shieldAndFireDifference) / 2;
        if (frame.TryGet<PhysicsCollider2D>(aura, out var body)) body.Value.Shape = Shape2D.Circle(radius);

        Grant(frame, hero, statModifiers);
        frame.Get<Invincibility>(hero).Activate();

        var duration = GetTTL(frame, hero, aim);
        frame.Get<Movement>(hero).DashStart(frame, hero, duration, dashSpeedMultiplier);
        frame.Get<InputModifier>(hero).StartDash(duration, aim);
    }

    protected override void FinishInternal(Frame frame, ref DefinitiveTechnique technique)
    {
        EndInvincibility(frame, technique.Source, invincibilityOffDelay);
        Revoke(frame, technique.Source, statModifiers);
        base.FinishInternal(frame, ref technique);
    }
}
