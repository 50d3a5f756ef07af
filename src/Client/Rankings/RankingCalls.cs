/*
 * Defines four calls that fetch rankings of users or heroes, global or local. They differ only in
 * their path and share a base class that exposes the given store to the reply.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

abstract class CallRetrieveRanking(CallContext context, IRankingController store, string path) : CallSessionBinded(context, path)
{
    /// <summary>
    /// Has no setter, so Json.NET fills the existing store rather than replacing it.
    /// </summary>
    [JsonProperty(Wire.RetrieveRanking.RankingData)] public IRankingController RankingData => store;
}

sealed class CallRetrieveGlobalUsersRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.UsersGlobalPath);

sealed class CallRetrieveLocalUsersRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.UsersLocalPath);

sealed class CallRetrieveGlobalHeroRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.HeroGlobalPath);

sealed class CallRetrieveLocalHeroRanking(CallContext context, IRankingController store)
    : CallRetrieveRanking(context, store, Wire.RetrieveRanking.HeroLocalPath);
