namespace Gorvash.Sim;

/// <summary>An ultimate that fires many straight shots at once.</summary>
public abstract class VolleyDefinitiveTechniqueData : DefinitiveTechniqueData
{
    public short numberOfProjectiles;
    public short penetration;

    /// <summary>How far the shots fly, as a multiple of the basic attack's range.</summary>
    public FP distanceMultiplier;

    /// <summary>Radians from one shot to the next.</summary>
    public FP projectileSpread;

    public FP projectileSeparation;
    public FP projectileSpeed;
    public FP recoil;
    public StatEffect[] statModifiers = [];

    /// <summary>Half of the fan's angle, which reaches one step beyond the outermost shot.</summary>
    protected FP HalfOpening => projectileSpread * (numberOfProjectiles / 2 + 1);

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        numberOfProjectiles = (short)Named(values, "NUMBER_PROJECTILES").AsInt;
        penetration = (short)Named(values, "PENETRATION").AsInt;
        distanceMultiplier = Named(values, "DISTANCE_MULTIPLIER");
        projectileSpread = Named(values, "SPREAD");
        projectileSeparation = Named(values, "SEPARATION");
        projectileSpeed = Named(values, "SPEED");
        recoil = Named(values, "RECOIL");
        statModifiers = effects;
    }

    public override FP GetTimeToStrike(FP distance) => delayAnimation + distance / FPMath.Max(1, projectileSpeed);

    protected FP ReachOf(Frame frame, EntityRef hero) => RangeOf(frame, hero) * distanceMultiplier;

    protected AttackConfiguration ShotOf(FP damage, FP size) =>
        AttackConfiguration.GenerateRangedBaseConfiguration(damage, size) with { Recoil = recoil, Penetration = penetration };

    protected void Fire(Frame frame, in DefinitiveTechnique technique, in AttackConfiguration shot, FPVector2 start, FPVector2 direction)
    {
        var hero = technique.Source;
        var attack = CreateAttack(frame, technique);
        var reach = ReachOf(frame, hero);
        var creator = technique.Self;
        AttackCreationHelpers.ConfigureRangedAttack(frame, attack, hero, creator, hero, EntityRef.None, shot, projectileSpeed, reach);
        Relaunch(frame, attack, start, direction);
    }
}
