/*
 * Declares the refresh call, which exposes the injected ranking controller as the reply's
 * rankingData.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

public sealed class CallRefreshRanking(CallContext context, IRankingController rankings)
    : CallSessionBinded(context, "/User/RefreshRanking")
{
    [JsonProperty("rankingData")] public IRankingController RankingData => rankings;
}
