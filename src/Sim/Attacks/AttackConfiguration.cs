namespace Gorvash.Sim;

/// <summary>The values that a creator gives to an attack. Valid for one tick only; `Attack.SetData` copies them into the frame.</summary>
public ref struct AttackConfiguration()
{
    public bool IsMelee;
    public FP Damage;
    public FP DamageModifierByDistance = 1;
    public FP Recoil;
    public FP LifeSteal;
    public short Penetration;
    public FP PenetrationDiminish;
    public FPVector2 Extents = new(FP.Half, FP.Half);
    public FP AreaCooldown;
    public ReadOnlySpan<StatEffect> StatModifiers;
    public ReadOnlySpan<StatusStatEffect> StatusStatModifiers;
    public ReadOnlySpan<AlteredStateConfiguration> AlteredStates;
    public ReadOnlySpan<eAttackType> AttackTypes = NormalOnly;

    public static readonly eAttackType[] NormalOnly = [eAttackType.Normal];

    public static AttackConfiguration Default => new() { Damage = 10 };

    public static AttackConfiguration GenerateRangedBaseConfiguration(FP damage, FP extent) =>
        GenerateAreaBaseConfiguration(damage, extent);

    public static AttackConfiguration GenerateAreaBaseConfiguration(FP damage, FP extent) =>
        new() { Damage = damage, Extents = new(extent, extent) };

    public static AttackConfiguration GenerateAuraBaseConfiguration(FP damage, FP extent, FP cooldown) =>
        GenerateAreaBaseConfiguration(damage, extent) with { AreaCooldown = cooldown };
}
