namespace Gorvash.Sim;

/// <summary>How many seconds a generator waits between two attacks.</summary>
[AssetKind(107)]
public abstract class AttackGeneratorIntervalCalculatorData : Asset
{
    public abstract FP CalculateSpawnInterval(Frame frame, EntityRef character, FP attackSize, FP intervalMultiplier);
}

public sealed class FixedValueAttackGeneratorIntervalCalculatorData : AttackGeneratorIntervalCalculatorData
{
    public override FP CalculateSpawnInterval(Frame frame, EntityRef character, FP attackSize, FP intervalMultiplier) => intervalMultiplier;
}

/// <summary>Uses the time that the character takes to cross one attack, so that a trail is equally dense at every speed.</summary>
public sealed class CharacterSpeedAttackGeneratorIntervalCalculatorData : AttackGeneratorIntervalCalculatorData
{
    /// <summary>Seconds between attacks if the character can't move or no longer exists.</summary>
    public FP defaultInterval = 1;

    public override FP CalculateSpawnInterval(Frame frame, EntityRef character, FP attackSize, FP intervalMultiplier)
    {
        var speed = frame.Exists(character) ? StatsHelper.GetCurrentValueWithModifiers(frame, character, EStatType.MaxSpeed) : 0;
        return speed > 0 ? attackSize / speed * intervalMultiplier : defaultInterval;
    }
}

/// <summary>Where a generator puts its next attack.</summary>
[AssetKind(109)]
public abstract class AttackGeneratorPositionCalculatorData : Asset
{
    public abstract FPVector2 CalculateSpawnPosition(Frame frame, EntityRef referenceEntity, FP spawnMaxRange);

    /// <summary>Returns whether an attack can be placed now. If not, the generator waits until it can.</summary>
    public virtual bool HasPlace(Frame frame, EntityRef referenceEntity, FP spawnMaxRange) => true;
}

/// <summary>Places attacks at the character's own position.</summary>
public sealed class CharacterAttackGeneratorPositionCalculatorData : AttackGeneratorPositionCalculatorData
{
    public override FPVector2 CalculateSpawnPosition(Frame frame, EntityRef referenceEntity, FP spawnMaxRange) =>
        frame.Get<Transform2D>(referenceEntity).Position;
}

/// <summary>Places attacks at random points within range.</summary>
public sealed class CircleAreaAttackGeneratorPositionCalculatorData : AttackGeneratorPositionCalculatorData
{
    public override FPVector2 CalculateSpawnPosition(Frame frame, EntityRef referenceEntity, FP spawnMaxRange) =>
        FPVector2Helpers.RandomInsideCircle(frame, frame.Get<Transform2D>(referenceEntity).Position, spawnMaxRange);
}
