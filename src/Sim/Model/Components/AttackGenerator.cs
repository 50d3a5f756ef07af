namespace Gorvash.Sim;

/// An entity that keeps creating attacks at intervals for a duration.
[FrameData(587)]
public partial struct AttackGenerator : IComponent
{
    /// Altered states given to every created attack.
    [AllocatedOnAdd] public FrameList<AlteredStateConfiguration> AlteredStates;
    /// Attack types given to every created attack.
    [AllocatedOnAdd] public FrameList<eAttackType> AttackTypes;
    /// Asset that computes the time between attacks.
    public AssetRef<AttackGeneratorIntervalCalculatorData> IntervalData;
    /// Asset that computes where each attack is placed.
    public AssetRef<AttackGeneratorPositionCalculatorData> PositionData;
    /// Prototype of the attack to create.
    public AssetRef<EntityPrototype> AttackToCreate;
    public EntityRef Self;
    /// The entity credited with the created attacks.
    public EntityRef Source;
    /// Base time between attacks.
    public FP Cooldown;
    /// Damage of each created attack.
    public FP Damage;
    /// How long the generator lives.
    public FP Duration;
    /// Parameter handed to the interval asset.
    public FP IntervalParameter;
    /// Largest distance from the source at which an attack is placed.
    public FP SpawnMaxRange;
    /// Size given to every created attack.
    public FPVector2 Extents;
    /// Countdown to the next attack.
    public Timer Timer;
}
