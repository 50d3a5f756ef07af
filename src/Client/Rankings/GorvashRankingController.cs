/*
 * Extends the ranking cache of its base class with a refresh that sends a CallRefreshRanking.
 */
using Gorvash.Economy;

namespace Gorvash.Client;

/// The shared cache of rankings, refreshed from the server.
public sealed class GorvashRankingController(RankingSettings settings, TimeProvider clock, CallFactory callFactory)
    : RankingController<GorvashRankingModel>(settings, clock)
{
    /// <summary>
    /// Callbacks carry no data, only the outcome.
    /// </summary>
    public override void RefreshRanking(string id, Action? onSuccess = null, Action? onError = null) =>
        callFactory.Create<CallRefreshRanking>().Call(_ => onSuccess?.Invoke(), _ => onError?.Invoke());
}
