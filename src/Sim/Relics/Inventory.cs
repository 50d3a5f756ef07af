namespace Gorvash.Sim;

/// <summary>A hero's relics. Relics are never removed, and the capacity never shrinks.</summary>
[FrameData(823)]
public partial struct Inventory : IComponent
{
    /// <summary>Counted from 0. The level determines the capacity.</summary>
    public ushort Level;
    /// <summary>Relic entities, in the order in which they were added.</summary>
    public FrameList<EntityRef> Relics;
    public AssetRef<InventoryData> InventoryData;

    public void Initialize(Frame frame) => frame.Ensure(ref Relics);

    public void Dispose(Frame frame) => FreeCollections(frame);

    public readonly ushort GetCapacity(Frame frame) => frame.Find(InventoryData)?.GetCapacityForLevel(Level) ?? 0;

    public readonly ListView<EntityRef> GetRelics(Frame frame) => frame.Resolve(Relics);

    public readonly int GetRelicsCount(Frame frame) => GetRelics(frame).Count;

    public readonly bool IsThereFreeSpace(Frame frame) => GetRelicsCount(frame) < GetCapacity(frame);

    public readonly bool ContainsRelic(Frame frame, in QStringUtf8_27 id) => TryGetRelicRef(frame, id, out _);

    public readonly bool TryGetRelic(Frame frame, in QStringUtf8_27 id, out Ref<Relic> relic)
    {
        TryGetRelicRef(frame, id, out var entity);
        return frame.TryGet(entity, out relic);
    }

    public readonly bool TryGetRelicRef(Frame frame, in QStringUtf8_27 id, out EntityRef relic)
    {
        foreach (var held in GetRelics(frame).Span)
        {
            relic = held;
            if (frame.Get<Relic>(held).RelicDataId == id) return true;
        }

        relic = EntityRef.None;
        return false;
    }

    /// <summary>Creates a relic and adds it. Returns false if there is no room, or if the relic's data or prototype is missing.</summary>
    public bool TryAddRelic(Frame frame, EntityRef hero, in QStringUtf8_27 id, AssetRef<EntityPrototype> prototype)
    {
        if (!IsThereFreeSpace(frame) || frame.FindDynamic<RelicData>(id) is null || frame.Find(prototype) is not { } template) return false;

        var entity = frame.Create(template);
        ref var relic = ref frame.GetOrAdd<Relic>(entity);
        relic.RelicDataId = id;
        relic.Level = Math.Max(relic.Level, (ushort)1);

        var position = GetRelicsCount(frame);
        frame.Ensure(ref Relics).Add(entity);
        relic.CreateSkills(frame, hero);
        if (!frame.MustWait()) frame.Signals.OnInventoryAddRelic(hero, entity);
        frame.Events.InventoryAddRelic(hero, position, entity);
        return true;
    }

    /// <summary>
    /// Raises the relic's level and restarts its skills. At the last level, only
    /// the skills restart. Returns false if the hero doesn't have the relic.
    /// </summary>
    public readonly bool TryUpgradeRelic(Frame frame, EntityRef hero, in QStringUtf8_27 id)
    {
        if (!TryGetRelicRef(frame, id, out var entity)) return false;

        ref var relic = ref frame.Get<Relic>(entity);
        relic.IncreaseLevel(frame);
        frame.Signals.OnInventoryUpgradeRelic(hero, entity);
        frame.Events.InventoryUpgradeRelic(hero, relic.Level, entity);
        return true;
    }

    public void IncreaseLevel(Frame frame, EntityRef hero)
    {
        if (frame.Find(InventoryData) is not { } data || Level >= data.MaxLevel) return;

        var before = GetCapacity(frame);
        Level++;
        if (!frame.MustWait()) frame.Signals.OnInventoryIncreaseLevel(hero);
        frame.Events.InventoryModifyCapacity(hero, before, GetCapacity(frame));
    }
}

/// <summary>
/// Makes room for more relics at each phase after the first. Starts a
/// relic's skills when the relic is added and each time it is upgraded.
/// </summary>
public sealed class InventorySystem : SignalSystem, ISignalOnStartPhase, ISignalOnInventoryAddRelic, ISignalOnInventoryUpgradeRelic
{
    public void OnStartPhase(Frame frame, ushort phase)
    {
        if (phase == 0) return;

        foreach (var hero in frame.With<Character, Inventory>()) frame.Get<Inventory>(hero).IncreaseLevel(frame, hero);
    }

    public void OnInventoryAddRelic(Frame frame, EntityRef character, EntityRef relic) => StartSkills(frame, character, relic);
    public void OnInventoryUpgradeRelic(Frame frame, EntityRef character, EntityRef relic) => StartSkills(frame, character, relic);

    static void StartSkills(Frame frame, EntityRef hero, EntityRef relic)
    {
        var skills = frame.Get<Relic>(relic).SkillRefs;
        foreach (var skill in frame.Resolve(skills)) SkillsSystem.Start(frame, hero, skill);
    }
}

/// <summary>How many relics a hero can hold at each level of its inventory.</summary>
[AssetKind(271)]
public sealed class InventoryData : Asset
{
    public ushort[] CapacityPerLevel = [];

    public int MaxLevel => CapacityPerLevel.Length - 1;

    public ushort MaxCapacity => GetCapacityForLevel(MaxLevel);

    public ushort GetCapacityForLevel(int level) => CapacityPerLevel.SafeGet(level);
}

public interface ISignalOnInventoryIncreaseLevel : ISignal
{
    void OnInventoryIncreaseLevel(Frame frame, EntityRef character);
}

public interface ISignalOnInventoryAddRelic : ISignal
{
    void OnInventoryAddRelic(Frame frame, EntityRef character, EntityRef relic);
}

public interface ISignalOnInventoryUpgradeRelic : ISignal
{
    void OnInventoryUpgradeRelic(Frame frame, EntityRef character, EntityRef relic);
}

[Event(28)]
public readonly partial record struct EventInventoryModifyCapacity(EntityRef Character, ushort OldCapacity, ushort NewCapacity);

[Event(29)]
public readonly partial record struct EventInventoryAddRelic(EntityRef Character, int Position, EntityRef Relic);

[Event(30)]
public readonly partial record struct EventInventoryUpgradeRelic(EntityRef Character, int Level, EntityRef Relic);
