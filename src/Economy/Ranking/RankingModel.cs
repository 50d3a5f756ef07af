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

[JsonObject]
public class RankingModel : IRankingModel, IEnumerable<RankingItemModel>
{
    [JsonProperty("ranking")] public List<RankingItemModel> Ranking { get; set; } = [];
    [JsonProperty("position")] public int Position { get; set; }
    [JsonProperty("score")] public int Score { get; set; }

    public int GetRankingCount() => Ranking.Count;

    public RankingItemModel GetRankingItem(int index) => Ranking[index];

    public IEnumerator<RankingItemModel> GetEnumerator() => Ranking.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
