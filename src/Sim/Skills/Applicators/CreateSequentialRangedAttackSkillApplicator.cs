/*
 * Passes a hit on: `Apply` searches around the fighter in `Target`, then creates a shot for the
 * owner and aims it at the fighter found. `SkillData.Refresh` checks `Needs` first, so `Apply`
 * runs only when the trigger gives a target. The search precedes the creation, so no shot is made
 * when nobody is in range.
 */
namespace Gorvash.Sim;

/// <summary>Creates a shot that flies from the fighter that was hit to another one in range, and from there to further ones.</summary>
public sealed class CreateSequentialRangedAttackSkillApplicator : SkillApplicator
{
    const int Range = 0, DamageShare = 1, Speed = 2, Targets = 3;

    public AssetRef<DetectionData> DetectionData;
    public AssetRef<EntityPrototype> SequentialRangedAttack;

    public override SkillKeys Needs() => SkillKeys.Target;

    public override int ValueCount() => 4;

    public override bool Apply(Frame frame, in SkillUse use)
    {
        var start = use.Parameters.Target;
        var range = use.Value(Range);
        if (frame.Find(DetectionData) is not { } detector) return false;

        // The search and the shot both skip the owner and the fighter just hit.
        var ignored = frame.Join<EntityRef>([use.Owner], [start]);
        if (!detector.TryGetDetectedEntity(frame, start, new() { Distance = range }, ignored, out var next) || !next.IsValid) return false;

        var shot = frame.CreateFor(use.Owner, SequentialRangedAttack);
        if (!frame.TryGet<Attack>(shot, out var attack)) return false;

        foreach (var entity in ignored) attack.Value.AddEntityToIgnore(frame, entity);
        // The first target is already chosen, so a value of 4 stores 3. Unbounded, a value of 0
        // would wrap from -1 to 65535.
        frame.GetOrAdd<SequentialTargetAttack>(shot).NumberOfTargets = (ushort)Math.Max(0, use.Value(Targets).AsInt - 1);
        frame.GetOrAdd<Detection>(shot).Distance = range;

        var damage = use.OwnerStat(frame, EStatType.AutoAttackDamage) * use.Value(DamageShare);
        var configuration = AttackConfiguration.GenerateRangedBaseConfiguration(damage, FP.Half);
        configuration.AttackTypes = use.Level.applyAttackTypes;
        AttackCreationHelpers.ConfigureRangedAttack(frame, shot, use.Owner, use.Skill, start, next, configuration, use.Value(Speed), range);
        return true;
    }
}
