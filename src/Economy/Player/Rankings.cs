using System.Collections;
using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    /// <summary>Fetches both rankings of accounts, the global and the local one. The reply is like those of `RetrieveRanking`.</summary>
    public static class RefreshRanking
    {
        public const string Path = "/User/RefreshRanking";
    }

    public static class RetrieveRanking
    {
        public const string UsersGlobalPath = "/Rankings/RetrieveUsersGlobalRanking";
        public const string UsersLocalPath = "/Rankings/RetrieveUsersLocalRanking";
        public const string HeroGlobalPath = "/Rankings/RetrieveHeroGlobalRanking";
        public const string HeroLocalPath = "/Rankings/RetrieveHeroLocalRanking";
        public const string Hero = "id";

        // In the reply
        public const string RankingData = "rankingData";
    }
}

/// <summary>
/// Names a ranking: by all of a player's trophies or by those of one hero, of the whole world or of the player's country.
/// </summary>
public readonly record struct RankingBoard(bool IsLocal = false, string? HeroId = null)
{
    /// <summary>Returns the ranking's id in a reply.</summary>
    public string IdFor(string? country) => (HeroId, IsLocal) switch
    {
        (null, false) => "users_global_ranking",
        (null, true) => $"users_local_ranking_{country}",
        (_, false) => $"hollowkins_global_ranking_{HeroId}",
        (_, true) => $"hollowkins_local_ranking_{HeroId}_{country}",
    };
}

public interface IRankingModel
{
    /// <summary>The player's own place.</summary>
    int Position { get; set; }

    /// <summary>The player's own score.</summary>
    int Score { get; set; }

    int GetRankingCount();

    RankingItemModel GetRankingItem(int index);
}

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

/// <summary>One row of a ranking.</summary>
public class RankingItemModel
{
    [JsonProperty("id_user")] public string Id { get; set; } = "";
    [JsonProperty("nick")] public string Nick { get; set; } = "";
    [JsonProperty("ranking_score")] public int RankingScore { get; set; }
}

/// <summary>The best players by trophies. The player's own position counts from 0, and is -1 without trophies.</summary>
public sealed class GorvashRankingModel : RankingModel<GorvashRankingItemModel>;

public sealed class GorvashRankingItemModel : RankingItemModel
{
    [JsonProperty("PremiumSeasonPass")] public bool PremiumSeasonPass { get; set; }
}
