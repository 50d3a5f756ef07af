namespace Gorvash.Sim;

/// How many seconds a generator waits between two attacks.
[AssetKind(107)]
public abstract class AttackGeneratorIntervalCalculatorData : Asset
{
    public abstract FP CalculateSpawnInterval(Frame frame, EntityRef character, FP attackSize, FP intervalMultiplier);
}

public sealed class FixedValueAttackGeneratorIntervalCalculatorData : AttackGeneratorIntervalCalculatorData
{
    public override FP CalculateSpawnInterval(Frame frame, EntityRef character, FP attackSize, FP intervalMultiplier) => intervalMultiplier;
}

/// By the time the character takes to cross one attack, so that a trail is as dense at every speed.
public sealed class CharacterSpeedAttackGeneratorIntervalCalculatorData : AttackGeneratorIntervalCalculatorData
{
    /// For a character who can't move, or is gone.
    public FP defaultInterval = 1;

    public override FP CalculateSpawnInterval(Frame frame, EntityRef character, FP attackSize, FP intervalMultiplier)
    {
        var speed = frame.Exists(character) ? StatsHelper.GetCurrentValueWithModifiers(frame, character, EStatType.MaxSpeed) : 0;
        return speed > 0 ? attackSize / speed * intervalMultiplier : defaultInterval;
    }
}

/// Where a generator puts its next attack.
[AssetKind(109)]
public abstract class AttackGeneratorPositionCalculatorData : Asset
{
    public abstract FPVector2 CalculateSpawnPosition(Frame frame, EntityRef referenceEntity, FP spawnMaxRange);

    /// A generator whose time has come waits for this.
    public virtual bool HasPlace(Frame frame, EntityRef referenceEntity, FP spawnMaxRange) => true;
}

/// Underfoot.
public sealed class CharacterAttackGeneratorPositionCalculatorData : AttackGeneratorPositionCalculatorData
{
    public override FPVector2 CalculateSpawnPosition(Frame frame, EntityRef referenceEntity, FP spawnMaxRange) =>
        frame.Get<Transform2D>(referenceEntity).Position;
}

/// Anywhere within range.
public sealed class CircleAreaAttackGeneratorPositionCalculatorData : AttackGeneratorPositionCalculatorData
{
    public override FPVector2 CalculateSpawnPosition(Frame frame, EntityRef referenceEntity, FP spawnMaxRange) =>
        FPVector2Helpers.RandomInsideCircle(frame, frame.Get<Transform2D>(referenceEntity).Position, spawnMaxRange);
}
