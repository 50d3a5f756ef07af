namespace Gorvash.Sim;

/// <summary>A leap that ends in a blast. The hero is invincible during the leap. The strength of the aim sets its length.</summary>
public sealed class VoziDefinitiveTechniqueData : DefinitiveTechniqueData
{
    /// <summary>The aim for the shortest leap. Input would encode a weaker one as 0, which means a full leap straight ahead.</summary>
    static readonly FP WeakestAim = FP.Ratio(1, 20);

    /// <summary>The speed of the leap.</summary>
    public FP speedMultiplier;

    public FP recoil;
    public FP attackSize;
    public FP invincibilityOffDelay;
    public FP minDistance;

    /// <summary>Length of the longest leap, as a multiple of the basic attack's range.</summary>
    public FP maxDistanceMultiplier;

    /// <summary>Stat effects for the hero after the landing.</summary>
    public StatEffect[] statModifiers = [];

    public AlteredStateConfiguration[] alteredStateConfigurations = [];

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        speedMultiplier = Named(values, "SPEED_MULTIPLIER");
        recoil = Named(values, "RECOIL");
        attackSize = Named(values, "ATTACK_SIZE");
        invincibilityOffDelay = Named(values, "INVINCIBILITY_OFF_DELAY");
        minDistance = Named(values, "MIN_DISTANCE");
        maxDistanceMultiplier = Named(values, "MAX_DISTANCE_MULTIPLIER");
        statModifiers = effects;
        alteredStateConfigurations = states;
    }

    public override DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero) =>
        new(eDefinitiveTechniqueShape.OffsetCircle, MaxDistance(frame, hero), 2 * attackSize, minDistance);

    public override FP GetTimeToStrike(FP distance) => delayAnimation + distance / FPMath.Max(1, speedMultiplier);

    public override FPVector2 AimAt(Frame frame, EntityRef hero, FPVector2 way)
    {
        var span = MaxDistance(frame, hero) - minDistance;
        return way.Normalized * (span > 0 ? FPMath.Clamp((way.Magnitude - minDistance) / span, WeakestAim, 1) : 1);
    }

    public override FP GetTTL(Frame frame, EntityRef hero, FPVector2 direction)
    {
        if (speedMultiplier >= DefinitiveTechnique.Instant)
            return FPMath.Lerp(minDistance, MaxDistance(frame, hero), direction.Magnitude) / speedMultiplier;

        Log.Error("Invalid definitive velocity in VoziDefinitiveTechniqueData.");
        return 1;
    }

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        var hero = technique.Source;
        var duration = GetTTL(frame, hero, aim);
        frame.Get<Invincibility>(hero).Activate();
        frame.Get<Movement>(hero).ForcedMovementStart(duration, speedMultiplier);
        frame.Get<InputModifier>(hero).StartDash(duration, aim);
    }

    protected override void FinishInternal(Frame frame, ref DefinitiveTechnique technique)
    {
        var hero = technique.Source;
        EndInvincibility(frame, hero, invincibilityOffDelay);
        if (!frame.Has<Stats>(hero)) return;

        Grant(frame, hero, statModifiers);
        Blast(frame, technique, AttackConfiguration.GenerateAreaBaseConfiguration(DamageOf(frame, hero), attackSize) with
        {
            Recoil = recoil,
            AlteredStates = alteredStateConfigurations,
        });
    }

    FP MaxDistance(Frame frame, EntityRef hero) => RangeOf(frame, hero) * maxDistanceMultiplier;
}
