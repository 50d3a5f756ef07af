/*
 * Defines the season pass requests, each tied to its path in Wire; setters add request parameters,
 * and Prizes is read from the reply.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

sealed class CallRefreshSeasonPass(CallContext context) : CallSessionBinded(context, Wire.RefreshSeasonPass.Path)
{
    public int Time { set => AddParameter(Wire.Time, value); }
}

sealed class CallUnlockNextReward(CallContext context) : CallSessionBinded(context, Wire.UnlockNextReward.Path);

sealed class CallUnlockSeasonPassPremium(CallContext context) : CallSessionBinded(context, Wire.UnlockPremium.Path)
{
    /// <summary>
    /// Stays null if the reply has no such member, so readers need a fallback.
    /// </summary>
    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[]? Prizes { get; set; }
}

sealed class CallClaimSeasonPassReward(CallContext context) : CallSessionBinded(context, Wire.ClaimSeasonReward.Path)
{
    public string RewardId { set => AddParameter(Wire.ClaimSeasonReward.Id, value); }
}
