namespace Gorvash.Sim;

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
