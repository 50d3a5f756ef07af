/*
 * Launches a spin in the chosen variant and publishes the prizes of a successful reply on the
 * message bus.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

sealed class CallSpinLaunch(CallContext context, IGameStaticModel gameData) : CallSessionBinded(context, "/Spin/Launch")
{
    public string Spin { set => AddParameter("spin", value); }

    public string Variant { set => AddParameter("variant", value); }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];

    /// <summary>
    /// It has no setter, so Json.NET fills the shared game data in place.
    /// </summary>
    [JsonProperty("gameData")] public IGameStaticModel GameData => gameData;

    protected override void OnTerminatedOk()
    {
        // Listeners hear of the prizes before the base class finishes the call.
        Context.Bus.Notify(new EventGachaCallSuccessful(Prizes));
        base.OnTerminatedOk();
    }
}

/// The prizes of one reply.
public sealed record EventGachaCallSuccessful(GachaPrizesModel[] Prizes) : IMessageBusEvent;
