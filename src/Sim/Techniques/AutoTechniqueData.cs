namespace Gorvash.Sim;

/// <summary>A hero's basic attack, built from the game data.</summary>
[AssetKind(127)]
public abstract class AutoTechniqueData : Asset
{
    public string id = "";

    /// <summary>Path of the attack's prototype, below Resources/DB/Attacks.</summary>
    public string attackPrototype = "";

    /// <summary>Seconds of wind-up between the trigger and the attack.</summary>
    public FP delayAnimation;

    /// <summary>Altered states that every attack applies, after those that the hero's skills add.</summary>
    public AlteredStateConfiguration[] alteredStateConfigurations = [];

    /// <summary>Fills this class's fields from the named values of its game-data record.</summary>
    public virtual void SetData(IReadOnlyDictionary<string, FP> floats, AlteredStateConfiguration[] alteredStates) =>
        alteredStateConfigurations = alteredStates;

    public void CreateAttack(Frame frame, in AutoTechnique technique)
    {
        if (!frame.Has<Stats>(technique.Source) || !CanAimAt(frame, technique.Target)) return;

        frame.Signals.OnAutoTechniqueStart(technique.Source, technique.Self, technique.Target);
        Configure(frame, AttackCreationHelpers.CreateAttackFromEntityPrototypePath(frame, attackPrototype, technique.Source), technique);
    }

    protected virtual bool CanAimAt(Frame frame, EntityRef target) => true;

    protected abstract void Configure(Frame frame, EntityRef attack, in AutoTechnique technique);

    /// <summary>
    /// Makes the attack's configuration from the hero's stats and skills, and adds this
    /// technique's altered states. If a type occurs twice, the longer state counts.
    /// </summary>
    protected AttackConfiguration GetConfiguration(Frame frame, EntityRef source, bool isMelee = false)
    {
        var configuration = AttackHelpers.GetAutoAttackConfigurationFromEntityStats(frame, source, isMelee);
        return configuration with { AlteredStates = frame.Join(configuration.AlteredStates, alteredStateConfigurations) };
    }
}

/// <summary>A melee attack towards the target.</summary>
public sealed class MeleeAutoTechniqueData : AutoTechniqueData
{
    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique) =>
        AttackCreationHelpers.ConfigureMeleeAttack(frame, attack, technique.Source, technique.Self, technique.Source, technique.Target,
            GetConfiguration(frame, technique.Source, isMelee: true));
}

/// <summary>A shot that flies as far as the hero detects targets.</summary>
public sealed class ProjectileAutoTechniqueData : AutoTechniqueData
{
    public FP projectileSpeed;

    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique) =>
        AttackCreationHelpers.ConfigureRangedAttack(frame, attack, technique.Source, technique.Self, technique.Source, technique.Target,
            GetConfiguration(frame, technique.Source), projectileSpeed, frame.Get<Detection>(technique.Source).Distance);
}

/// <summary>A shot that follows its target.</summary>
public sealed class GuidedAutoTechniqueData : AutoTechniqueData
{
    public FP projectileAcceleration;
    public FP projectileMaxSpeed;

    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique)
    {
        var lifetime = StatsHelper.GetCurrentValueWithModifiers(frame, technique.Source, EStatType.AutoAttackTTL);
        AttackCreationHelpers.ConfigureGuidedAttack(frame, attack, technique.Source, technique.Self, technique.Source, technique.Target,
            GetConfiguration(frame, technique.Source), lifetime, projectileAcceleration, projectileMaxSpeed);
    }
}
