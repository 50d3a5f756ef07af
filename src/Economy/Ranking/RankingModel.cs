using System.Collections;
using Newtonsoft.Json;

namespace Gorvash.Economy;

public interface IRankingModel
{
    /// The player's own place.
    int Position { get; set; }

    /// The player's own score.
    int Score { get; set; }

    int GetRankingCount();

    RankingItemModel GetRankingItem(int index);
}

public sealed class RankingModel : RankingModel<RankingItemModel>;

[JsonObject]
public abstract class RankingModel<TItem> : IRankingModel, IEnumerable<TItem> where TItem : RankingItemModel
{
    [JsonProperty("ranking")] public List<TItem> Ranking { get; set; } = [];
    [JsonProperty("position")] public int Position { get; set; }
    [JsonProperty("score")] public int Score { get; set; }

    public int GetRankingCount() => Ranking.Count;

    public RankingItemModel GetRankingItem(int index) => Ranking[index];

    public IEnumerator<TItem> GetEnumerator() => Ranking.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
