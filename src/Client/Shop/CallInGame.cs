/*
 * Requests the purchase of a pack by its id; Prizes is read from JSON and starts out empty, not
 * null.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

public sealed class CallInGame(CallContext context) : CallSessionBinded(context, Wire.BuyInGame.Path)
{
    /// The pack's id.
    public string InGame { set => AddParameter(Wire.BuyInGame.Pack, value); }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];
}
