namespace Gorvash.Sim;

/// How an enemy steers.
[AssetKind(89)]
public abstract class AIData : Asset
{
    /// A direction of length 1, or none.
    public abstract FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition);
}

/// Straight at the target.
public sealed class FollowTargetAIData : AIData
{
    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition) =>
        (targetPosition - position).Normalized;
}
