namespace Gorvash.Sim;

/// <summary>A dash, beyond harm, inside an aura that throws aside whoever is in the way.</summary>
public sealed class ZodoDefinitiveTechniqueData : AuraDefinitiveTechniqueData
{
    /// <summary>The force that drives the hero.</summary>
    public FP dashSpeedMultiplier;

    public FP recoil;

    /// <summary>How much smaller the aura's body is than its reach.</summary>
    public FP shieldAndFireDifference;

    /// <summary>Turns force and time into the length that is shown. It stands for the hero's mass and drag, and must change with them.</summary>
    public FP visualsMagicNumber;

    public FP invincibilityOffDelay;

    /// <summary>For the hero, during the dash.</summary>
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
