namespace Gorvash.Look;

/// The relics that a hero carries. `level` is the phase of the match, from 0; each level has room for more.
public sealed record RelicsUIModel(int level, IReadOnlyList<ushort> capacityPerLevel, IReadOnlyList<RelicSlotUIModel> relicSlots);

public sealed record RelicSlotUIModel(string id, string iconName, int level, bool isHidden = false)
{
    public bool HasRelic => !string.IsNullOrEmpty(id);
    public bool ShouldShowLevel => level > 1;
}
