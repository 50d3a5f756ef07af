namespace Gorvash.Sim;

/// <summary>The numbers that describe a fighter.</summary>
public enum EStatType : byte
{
    None = 0,
    MaxHealth = 1,
    Defense = 2,
    MaxSpeed = 3,
    RotationSpeed = 4,
    SoulBonus = 5,
    RecoilResistance = 6,
    Brake = 7,
    ReceivedDamageMultiplier = 8,
    AutoAttackDamage = 10,
    AutoAttackPenetrationDiminish = 11,
    AutoAttackDamageModifierByDistance = 12,
    AutoAttackPenetration = 13,
    AutoAttackRecoil = 14,
    AutoAttackDetectionRange = 15,
    AutoAttackTTL = 16,
    AutoAttackCooldown = 17,
    AutoAttackMultiplier = 18,
    AutoAttackBulletSize = 19,
    AutoAttackLifeSteal = 20,
    DefinitiveAttackDamage = 50,
    DefinitiveAttackTTL = 51,
    DefinitiveAttackCooldown = 52,
    AlteredStateBonusBurn = 70,
    AlteredStateBonusCold = 71,
    AlteredStateBonusParalyzed = 72,
    AlteredStateBonusDuzi = 73,
    AlteredStateBonusRidadez = 74,
    EnemyDistanceMultiplier = 80,
    ConditionalAutoAttackCounterSubstract = 100,
    AntiHeal = 110,
    MaxShieldCount = 120,
    ShieldCooldown = 121,
}

/// <summary>A stat's starting value in hero and enemy data.</summary>
[FrameData(433)]
public partial record struct InitialStatValue
{
    public EStatType Type;
    public FP InitialValue;
}

/// <summary>The bounds of a stat.</summary>
[FrameData(479)]
public partial record struct StatLimit
{
    public EStatType Type;
    public FP Max;
    public FP Min;
}

/// <summary>A change to a stat.</summary>
[FrameData(467)]
public partial record struct StatEffect
{
    /// <summary>How long the change lasts.</summary>
    public EStatModifierApplication Application;
    public EStatType StatType;
    /// <summary>How the amount combines with the value.</summary>
    public EOperation Operation;
    public int MaxStacks;
    /// <summary>Repeated applications stack.</summary>
    public bool IsStackable;
    public FP Amount;
    /// <summary>Duration of a temporary change: in seconds, or in basic attacks for `TemporaryAttackNumber`.</summary>
    public FP Duration;
}

/// <summary>How long a change to a stat lasts.</summary>
public enum EStatModifierApplication : byte
{
    None = 0,
    Permanent = 1,
    Temporary = 2,
    TemporaryAttackNumber = 3,
}
