namespace Gorvash.Sim;

/// <summary>Base class for effects that give the owner a permanent attack generator. A new level changes the existing generator.</summary>
public abstract class AttackGeneratorSkillApplicator : SkillApplicator
{
    public AssetRef<EntityPrototype> attackGeneratorToGenerate;

    public sealed override int ValueCount() => 4;

    public sealed override bool Apply(Frame frame, in SkillUse use)
    {
        ref var owned = ref frame.GetOrAdd<CharacterAttackGenerators>(use.Owner);
        if (!owned.TryGet(frame, use.Skill, out var generator))
        {
            var entity = frame.Create(attackGeneratorToGenerate);
            if (!frame.TryGet(entity, out generator))
            {
                if (frame.IsVerified)
                    Log.Error($"{GetType().Name}: EntityPrototype {attackGeneratorToGenerate} doesn't have the component AttackGenerator.");
                frame.Destroy(entity);
                return false;
            }

            generator.Value.Initialize(frame, use.Owner);
            generator.Value.Self = entity;
            owned.Add(frame, use.Skill, entity);
        }

        Configure(frame, use, ref generator.Value);
        return true;
    }

    public sealed override void Dispose(Frame frame, in SkillUse use)
    {
        if (frame.TryGet<CharacterAttackGenerators>(use.Owner, out var owned)) owned.Value.Remove(frame, use.Skill);
    }

    protected abstract void Configure(Frame frame, in SkillUse use, ref AttackGenerator generator);
}

/// <summary>
/// Creates area attacks around the owner at intervals. Their damage is a share of the owner's
/// basic attack damage at the time when the skill was last applied, such as at a new level.
/// </summary>
public sealed class CreateAreaAttackGeneratorSkillApplicator : AttackGeneratorSkillApplicator
{
    const int Size = 0, DamageShare = 1, Interval = 2, Range = 3;

    protected override void Configure(Frame frame, in SkillUse use, ref AttackGenerator generator)
    {
        var damage = use.OwnerStat(frame, EStatType.AutoAttackDamage) * use.Value(DamageShare);
        var blast = AttackConfiguration.GenerateAreaBaseConfiguration(damage, use.Value(Size));
        blast.AlteredStates = use.Level.alteredStateConfigurations;
        blast.AttackTypes = use.Level.applyAttackTypes;
        generator.SetData(frame, blast, use.Value(Interval), duration: 0, use.Value(Range));
    }
}

/// <summary>Makes the owner leave a trail of auras on the ground. They do the default damage of an attack.</summary>
public sealed class CreateAuraAttackGeneratorSkillApplicator : AttackGeneratorSkillApplicator
{
    const int Size = 0, Cooldown = 1, Duration = 2, Interval = 3;

    protected override void Configure(Frame frame, in SkillUse use, ref AttackGenerator generator)
    {
        var patch = AttackConfiguration.Default with
        {
            Extents = new(use.Value(Size), use.Value(Size)),
            AreaCooldown = use.Value(Cooldown),
            AlteredStates = use.Level.alteredStateConfigurations,
        };
        generator.SetData(frame, patch, use.Value(Interval), use.Value(Duration), spawnMaxRange: 0);
    }
}
