namespace Gorvash.Sim;

/// <summary>Updates what heroes detect every tick, within the range that their stats give.</summary>
public sealed class DetectionSystem : GameplaySystem<Detection, AIDetection>, ISignalOnStatModifierAdded, ISignalOnStatModifierRemoved
{
    protected override void Tick(Frame frame, EntityRef entity, ref Detection detection, ref AIDetection obstacles)
    {
        detection.Update(frame);
        if (obstacles.IsActive) obstacles.Update(frame);
    }

    public void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier) => Follow(frame, entity, type);
    public void OnStatModifierRemoved(Frame frame, EntityRef entity, EStatType type, StatModifier modifier) => Follow(frame, entity, type);

    public static void UpdateDetectionRange(Frame frame, EntityRef entity)
    {
        var range = StatsHelper.GetCurrentValueWithModifiers(frame, entity, EStatType.AutoAttackDetectionRange);
        if (frame.TryGet<Detection>(entity, out var detection)) detection.Value.Distance = range;
        if (frame.TryGet<AIDetection>(entity, out var obstacles) && obstacles.Value.IsActive) obstacles.Value.Distance = range;
    }

    static void Follow(Frame frame, EntityRef entity, EStatType changed)
    {
        if (changed == EStatType.AutoAttackDetectionRange) UpdateDetectionRange(frame, entity);
    }
}
