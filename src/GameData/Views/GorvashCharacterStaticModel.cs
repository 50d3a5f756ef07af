/*
 * Gives read access to one hero's record and its optional table of stats. Most properties read the
 * record on each access, with a missing skin list shown as empty, while the secondary stats are
 * paired just once, at construction.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// A hero's record together with its table of stats.
public sealed class GorvashCharacterStaticModel(GameGorvashCharacterStaticModel record, StatsStaticModel? stats)
{
    public string Id => record.Id;
    public string? TokenEntityId => record.tokenEntityId;
    public string? SkillTreeID => record.skillTreeId;
    public IReadOnlyList<string> Skins => record.skins ?? [];
    public string? DefaultSkin => record.defaultSkin;
    public string? ArchetypeId => record.archetypeId;
    public string? PasiveSkill => record.pasiveSkill;
    public string? BasicTechnique => record.basicTechnique;
    public string? DefinitiveTechnique => record.definitiveTechnique;
    public string? DefinitiveVisualType => record.definitiveType;
    public string? ShopGeneratorId => record.shopGeneratorId;

    /// The hero costs `ResourceAmount` of this.
    public string? Resource => record.resource;
    public int ResourceAmount => record.resourceAmount;
    public bool CanBeShown => record.canBeShown;

    /// The traits that the hero screens list, each with the key of its text.
    public IReadOnlyDictionary<string, string> SecondaryStats { get; } = PairSecondaryStats(record);

    /// <summary>
    /// Gives 0 when the hero has no table, the same answer as for a stat that the table leaves out,
    /// so callers can't tell the two apart.
    /// </summary>
    public float GetStatValueByLevel(EStatType stat, int level) => stats?.GetStatValueByLevel(stat, level) ?? 0;

    static OrderedDictionary<string, string> PairSecondaryStats(GameGorvashCharacterStaticModel record)
    {
        // A missing list counts as empty. A mismatch is logged but doesn't stop loading: with 3
        // keys and 2 values, the first 2 pairs are kept and the third key is dropped.
        if ((record.secondaryStatsKeys ?? []).Length != (record.secondaryStatsValues ?? []).Length)
            Log.Error("Secondary stats values and keys have different sizes");
        return ParallelLists.Pairs(record.secondaryStatsKeys, record.secondaryStatsValues);
    }
}
