/*
 * Builds one asset from two records. GetAllModels supplies the limits, and Transform looks up the
 * default settings itself. Both records are required, and without either the load ends with a
 * GameDataException.
 */
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// What all heroes share: their settings and the limits of their stats.
sealed class CharacterCommonDataDynamicLoader(GorvashGameStaticModel data) : IDynamicAssetLoader<StatsStaticModel>
{
    const string Limits = CharacterConstants.CHARACTER_COMMON_DATA;

    /// <summary>
    /// The list is filled as soon as it is created, so missing limits throw here, before Transform
    /// is called.
    /// </summary>
    public IEnumerable<(string, StatsStaticModel)> GetAllModels() =>
        [(Limits, data.FindStats(Limits) ?? throw Missing(data.stats, Limits))];

    public Asset Transform(StatsStaticModel limits)
    {
        var settings = data.GetGorvashCharacterSettings(StaticViews.DefaultSettings)
            ?? throw Missing(data.gorvashCharacterSettings, StaticViews.DefaultSettings);

        return new CharacterCommonData
        {
            CharacterPointsOnDefeat = settings.characterPointsOnDefeat.ToFP(),
            CharacterSoulsOnDefeat = settings.characterSoulsOnDefeat.ToFP(),
            MultipleAttackCadence = settings.multipleAttackCadence.ToFP(),
            InitialPoints = settings.initialPoints,
            InitialSouls = settings.initialSouls,
            StatLimits = limits.ToLimits(),
        };
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write it after "?? throw".
    /// </summary>
    static GameDataException Missing(IRecordTable table, string id) =>
        new($"No match can start without the record \"{id}\" of \"{table.Kind}\". Add it to the game data.");
}
