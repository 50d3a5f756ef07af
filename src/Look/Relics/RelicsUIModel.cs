using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.Look;

/// <summary>The relics that a hero carries. `level` is the phase of the match, from 0; each level has room for more.</summary>
public sealed record RelicsUIModel(int level, IReadOnlyList<ushort> capacityPerLevel, IReadOnlyList<RelicSlotUIModel> relicSlots)
{
    /// <summary>
    /// Returns a slot for each relic, then the free slots of the given level, then hidden ones for what later levels add.
    /// </summary>
    public List<RelicSlotUIModel> FilledUp(int atLevel)
    {
        var slots = relicSlots.ToList();
        if (capacityPerLevel.Count == 0) return slots;

        var capacity = capacityPerLevel[Math.Min(atLevel, capacityPerLevel.Count - 1)];
        while (slots.Count < capacityPerLevel[^1]) slots.Add(new RelicSlotUIModel("", "", 0, isHidden: slots.Count >= capacity));
        return slots;
    }
}

public enum eRelicSlotState { HIDDEN, EMPTY, RELIC }

public sealed record RelicSlotUIModel(string id, string iconName, int level, bool isHidden = false)
{
    public bool HasRelic => !string.IsNullOrEmpty(id);
    public bool ShouldShowLevel => level > 1;
    public eRelicSlotState SlotState => isHidden ? eRelicSlotState.HIDDEN : HasRelic ? eRelicSlotState.RELIC : eRelicSlotState.EMPTY;
}

public static class RelicsUISettings
{
    /// <summary>Returns the background colour of a relic in the shop and in the codex.</summary>
    public static Colour GetRarityColor(eRelicRarity rarity) => rarity switch
    {
        eRelicRarity.COMMON => Theme.PrizeSky,
        eRelicRarity.RARE => Theme.PrizeMint,
        eRelicRarity.EPIC => Colour.Rgb(0xB168E8),
        eRelicRarity.LEGENDARY => Theme.Coins,
        _ => Theme.Coral,
    };
}
