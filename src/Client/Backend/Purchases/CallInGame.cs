/*
 * Buys the pack named by InGame and holds the prizes from the reply, or an empty array without
 * any.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

public sealed class CallInGame(CallContext context, PlayerModels models) : CallWithData(context, models, "Buy/InGame")
{
    /// The pack's id.
    public string InGame { set => AddParameter("inGame", value); }

    [JsonProperty("prizes")] public GachaPrizesModel[] Prizes { get; set; } = [];
}
