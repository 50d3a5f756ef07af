namespace Gorvash.Sim;

/// The blast deals the shell's damage; the aura that stays deals none and only gives altered states.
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
