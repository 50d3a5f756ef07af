using Newtonsoft.Json;

namespace Gorvash.Economy;

public interface IRankingController
{
    /// <summary>Returns the cached ranking, however old it is, or null if there is none.</summary>
    IRankingModel? GetRanking(string id);

    bool IsRankingExpired(string id);

    /// <summary>Asks the server for the ranking. The reply brings several rankings, whichever one is asked for.</summary>
    void RefreshRanking(string id, Action? onSuccess = null, Action? onError = null);
}

public sealed record RankingSettings
{
    public TimeSpan ExpirationDuration { get; init; } = TimeSpan.FromMinutes(30);
}

/// <summary>Keeps the rankings that replies bring, so that a screen can show one at once and ask again only when it is old.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class RankingController<T>(RankingSettings settings, TimeProvider clock) : IRankingController where T : class, IRankingModel
{
    readonly Dictionary<string, T> _rankings = [];
    readonly Dictionary<string, long> _refreshedAt = [];

    /// <summary>The cached rankings, by id. Setting this replaces the rankings that are given, and keeps the others.</summary>
    [JsonProperty("rankings", ObjectCreationHandling = ObjectCreationHandling.Replace, NullValueHandling = NullValueHandling.Ignore)]
    public IReadOnlyDictionary<string, T> Rankings
    {
        get => _rankings;
        set
        {
            foreach (var (id, ranking) in value)
            {
                _rankings[id] = ranking;
                _refreshedAt[id] = clock.GetTimestamp();
            }
        }
    }

    public IRankingModel? GetRanking(string id) => _rankings.GetValueOrDefault(id);

    public bool IsRankingExpired(string id) =>
        !_refreshedAt.TryGetValue(id, out var moment) || clock.GetElapsedTime(moment) >= settings.ExpirationDuration;

    public abstract void RefreshRanking(string id, Action? onSuccess = null, Action? onError = null);
}
