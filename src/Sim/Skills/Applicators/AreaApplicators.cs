using static Gorvash.Sim.AttackConfiguration;
using static Gorvash.Sim.AttackCreationHelpers;

namespace Gorvash.Sim;

/// <summary>Creates an area attack at the target. Its damage is a share of the owner's basic attack damage.</summary>
public class CreateAreaAttackSkillApplicator : SkillApplicator
{
    const int DamageShare = 0, Size = 1;

    public AssetRef<EntityPrototype> AreaAttack;

    public override SkillKeys Needs() => SkillKeys.Target;

    public override int ValueCount() => 2;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        var damage = use.OwnerStat(frame, EStatType.AutoAttackDamage) * use.Value(DamageShare);
        var blast = use.Level.WithEffects(GenerateAreaBaseConfiguration(damage, use.Value(Size)));
        ConfigureAreaAttack(frame, frame.CreateFor(use.Owner, AreaAttack), use.Owner, use.Skill, Centre(use), blast);
        return true;
    }

    protected virtual EntityRef Centre(in SkillUse use) => use.Parameters.Target;
}

/// <summary>Creates an area attack where the owner stands. Its damage is a share of the owner's basic attack damage.</summary>
public sealed class EnemyCreateAreaAttackSkillApplicator : CreateAreaAttackSkillApplicator
{
    public override SkillKeys Needs() => SkillKeys.None;

    protected override EntityRef Centre(in SkillUse use) => use.Owner;
}

/// <summary>Creates an aura that follows the owner permanently. A new level changes the existing aura.</summary>
public sealed class CreateAuraAttackSkillApplicator : SkillApplicator
{
    const int Damage = 0, Size = 1, Cooldown = 2;

    public AssetRef<EntityPrototype> AuraAttack;

    public override int ValueCount() => 3;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        var entity = FindAura(frame, use.Skill) ?? frame.CreateFor(use.Owner, AuraAttack);
        var aura = use.Level.WithEffects(GenerateAuraBaseConfiguration(use.Value(Damage), use.Value(Size), use.Value(Cooldown)));
        aura.AttackTypes = use.Level.applyAttackTypes;
        ConfigureAuraAttack(frame, entity, use.Owner, use.Skill, use.Owner, doCopyMovement: true, aura, duration: 0);
        return true;
    }

    public override void Dispose(Frame frame, in SkillUse use)
    {
        if (FindAura(frame, use.Skill) is { } aura) frame.Destroy(aura);
    }

    static EntityRef? FindAura(Frame frame, EntityRef skill)
    {
        foreach (var attack in frame.With<Attack>())
        {
            if (frame.Get<Attack>(attack).Creator == skill) return attack;
        }

        return null;
    }
}

/// <summary>Creates an aura that stays where the target stands now. It does no damage itself, but applies the level's effects.</summary>
public sealed class CreateStaticAuraAttackSkillApplicator : SkillApplicator
{
    const int Size = 0, Cooldown = 1, Duration = 2;

    public AssetRef<EntityPrototype> AuraAttack;

    public override SkillKeys Needs() => SkillKeys.Target;

    public override int ValueCount() => 3;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        var patch = use.Level.WithEffects(GenerateAuraBaseConfiguration(0, use.Value(Size), use.Value(Cooldown)));
        patch.AttackTypes = use.Level.applyAttackTypes;
        var entity = frame.CreateFor(use.Owner, AuraAttack);
        ConfigureAuraAttack(frame, entity, use.Owner, use.Skill, use.Parameters.Target, doCopyMovement: false, patch, use.Value(Duration));
        return true;
    }
}
