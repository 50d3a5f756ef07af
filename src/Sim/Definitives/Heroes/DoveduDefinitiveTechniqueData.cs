namespace Gorvash.Sim;

/// <summary>
/// A carpet of shells in two rows: they land left and right in turn, each
/// farther away than the last. The strength of the aim sets the carpet's length.
/// </summary>
public sealed class DoveduDefinitiveTechniqueData : DefinitiveTechniqueData, IBallisticTechnique
{
    static readonly FP WeakestAim = FP.Half;

    public short numberOfProjectiles;
    public FP projectileSpeed;

    /// <summary>The carpet's length, as a multiple of the basic attack's range. Also the distance between the two rows, in units.</summary>
    public FP distanceMultiplier;

    /// <summary>Widens only the area in `GetShapeValues`, not the carpet itself.</summary>
    public FP separation;

    /// <summary>Size and duration of the area that a shell leaves where it lands.</summary>
    public FP size, duration;

    public AlteredStateConfiguration[] alteredStateConfigurations = [];

    public override void SetData(IReadOnlyDictionary<string, FP> values, StatEffect[] effects, AlteredStateConfiguration[] states)
    {
        numberOfProjectiles = (short)Named(values, "NUMBER_PROJECTILES").AsInt;
        projectileSpeed = Named(values, "SPEED");
        distanceMultiplier = Named(values, "DISTANCE_MULTIPLIER");
        separation = Named(values, "SEPARATION");
        size = Named(values, "SIZE");
        duration = Named(values, "DURATION");
        alteredStateConfigurations = states;
    }

    public override DefinitiveTechniqueShapeValues GetShapeValues(Frame frame, EntityRef hero) =>
        new(eDefinitiveTechniqueShape.Rectangle, ReachOf(frame, hero), 2 * size + separation / 2) { ReachFollowsAim = true };

    public override FP GetTimeToStrike(FP distance) => delayAnimation + distance / FPMath.Max(1, projectileSpeed);

    /// <summary>Returns the aim whose carpet ends a little beyond the place (by `size`), so that the carpet covers it well.</summary>
    public override FPVector2 AimAt(Frame frame, EntityRef hero, FPVector2 way)
    {
        var reach = ReachOf(frame, hero);
        return way.Normalized * (reach > 0 ? FPMath.Clamp((way.Magnitude + size) / reach, WeakestAim, 1) : 1);
    }

    public AttackConfiguration GetBaseConfiguration(Frame frame, EntityRef source) =>
        AttackConfiguration.GenerateAuraBaseConfiguration(StatOf(frame, source, EStatType.AutoAttackDamage), size, cooldown: 1) with
        {
            AlteredStates = alteredStateConfigurations,
        };

    public FP GetBaseTTL(Frame frame, EntityRef source) => duration;

    protected override void StartInternal(Frame frame, FPVector2 aim, ref DefinitiveTechnique technique)
    {
        if (numberOfProjectiles < 1) return;

        var hero = frame.Get<Transform2D>(technique.Source);
        var toTheLeft = hero.Up.Perpendicular * distanceMultiplier / 2;
        var step = ReachOf(frame, technique.Source) / numberOfProjectiles;
        for (var shell = 0; shell < numberOfProjectiles; shell++)
        {
            var start = hero.Position + (shell % 2 == 0 ? toTheLeft : -toTheLeft);
            Lob(frame, technique, start, start + aim * step * shell, aim);
        }
    }

    FP ReachOf(Frame frame, EntityRef hero) => RangeOf(frame, hero) * distanceMultiplier;

    void Lob(Frame frame, in DefinitiveTechnique technique, FPVector2 start, FPVector2 target, FPVector2 aim)
    {
        var hero = technique.Source;
        var attack = CreateAttack(frame, technique);
        var shell = AttackHelpers.GetAutoAttackConfigurationFromEntityStats(frame, hero, isMelee: false);
        shell.Extents = new(FP.Half, FP.Half);

        AttackCreationHelpers.ConfigureBallisticAttack(frame, attack, hero, technique.Self, start, target, shell, projectileSpeed);
        Relaunch(frame, attack, start, aim);
        if (frame.TryGet<BallisticAttacksGenerator>(attack, out var generator)) generator.Value.CreatorDefinitiveTechniqueDataId = id;
    }
}

/// <summary>Creates what Dovedu's shells release: a blast with the shell's damage, and an aura that only applies altered states.</summary>
public sealed class DoveduBallisticAttackGeneratorData : BallisticAttackGeneratorData
{
    protected override void CreateArea(Frame frame, EntityRef attackEntity, EntityRef shell, in Attack shellAttack,
        in AttackConfiguration baseConfiguration)
    {
        var blast = AttackConfiguration.GenerateAreaBaseConfiguration(shellAttack.Damage, baseConfiguration.Extents.Y) with
        {
            Recoil = baseConfiguration.Recoil,
            StatModifiers = baseConfiguration.StatModifiers,
            StatusStatModifiers = baseConfiguration.StatusStatModifiers,
            AlteredStates = frame.Join(baseConfiguration.AlteredStates, baseConfiguration.AlteredStates),
            AttackTypes = frame.Join(AttackConfiguration.NormalOnly, baseConfiguration.AttackTypes),
        };
        AttackCreationHelpers.ConfigureAreaAttack(frame, attackEntity, shellAttack.Source, shellAttack.Creator, shell, blast);
    }

    protected override void CreateAura(Frame frame, EntityRef attackEntity, EntityRef shell, in Attack shellAttack,
        in AttackConfiguration baseConfiguration, FP baseTTL)
    {
        var aura = AttackConfiguration.GenerateAuraBaseConfiguration(0, baseConfiguration.Extents.Y, baseConfiguration.AreaCooldown) with
        {
            AlteredStates = baseConfiguration.AlteredStates,
        };
        AttackCreationHelpers.ConfigureAuraAttack(frame, attackEntity, shellAttack.Source, shellAttack.Creator, shell, false, aura,
            baseTTL);
    }
}
