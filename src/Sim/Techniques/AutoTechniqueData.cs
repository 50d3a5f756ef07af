namespace Gorvash.Sim;

/// <summary>A hero's basic attack, built from the game data.</summary>
[AssetKind(127)]
public abstract class AutoTechniqueData : Asset
{
    public string id = "";

    /// <summary>Below Resources/DB/Attacks.</summary>
    public string attackPrototype = "";

    /// <summary>Seconds of wind-up between the trigger and the attack.</summary>
    public FP delayAnimation;

    /// <summary>Given by every attack, after those that the hero's skills add.</summary>
    public AlteredStateConfiguration[] alteredStateConfigurations = [];

    /// <summary>Takes what the kind needs of the record's named values.</summary>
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

    /// <summary>The hero's stats and grants, with this technique's own altered states. Of two states of a type, the longer one counts.</summary>
    protected AttackConfiguration GetConfiguration(Frame frame, EntityRef source, bool isMelee = false)
    {
        var configuration = AttackHelpers.GetAutoAttackConfigurationFromEntityStats(frame, source, isMelee);
        return configuration with { AlteredStates = frame.Join(configuration.AlteredStates, alteredStateConfigurations) };
    }
}

/// <summary>A swing towards the target.</summary>
public sealed class MeleeAutoTechniqueData : AutoTechniqueData
{
    protected override void Configure(Frame frame, EntityRef attack, in AutoTechnique technique) =>
        AttackCreationHelpers.ConfigureMeleeAttack(frame, attack, technique.Source, technique.Self, technique.Source, technique.Target,
            GetConfiguration(frame, technique.Source, isMelee: true));
}

/// <summary>A shot that flies as far as the hero can see.</summary>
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
