namespace Gorvash.GameData;

/// <summary>The leagues of the game data that is loaded now, in the order of its table.</summary>
public sealed class EloRangesService(GorvashGameStaticModel data)
{
    public IReadOnlyList<EloRangeStaticModel> GetAllModels() => [.. data.eloRanges.Values.Select(range => new EloRangeStaticModel(range))];

    public EloRangeStaticModel? GetEloRangeStaticModel(string? id) => data.GetEloRange(id) is { } range ? new(range) : null;

    /// <summary>
    /// Returns the first league that contains this number of trophies, or else the last league. Null only if there are no leagues.
    /// </summary>
    public EloRangeStaticModel? GetEloRangeStaticModel(int elo) => GetAllModels().ElementAtOrDefault(GetEloRangeIndex(elo));

    /// <summary>Returns the index of the league for this number of trophies, or -1 if there are no leagues.</summary>
    public int GetEloRangeIndex(int elo) =>
        Math.Min(GetAllModels().TakeWhile(range => !range.Contains(elo)).Count(), data.eloRanges.Count - 1);
}
