/*
 * Sends a spin to the server and announces the prizes of a successful reply on the bus.
 */
using Newtonsoft.Json;

namespace Gorvash.Workshop.Shell;

sealed class CallSpinLaunch(CallContext context, IGameStaticModel gameData) : CallSessionBinded(context, Wire.LaunchSpin.Path)
{
    public string Spin { set => AddParameter(Wire.LaunchSpin.Spin, value); }

    public string Variant { set => AddParameter("variant", value); }

    /// <summary>
    /// Stays empty, not null, if the reply has no prizes.
    /// </summary>
    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];

    /// <summary>
    /// Has no setter, so Json.NET fills the existing model in place with the reply's data.
    /// </summary>
    [JsonProperty("gameData")] public IGameStaticModel GameData => gameData;

    protected override void OnTerminatedOk()
    {
        Context.Bus.Notify(new EventGachaCallSuccessful(Prizes));
        base.OnTerminatedOk();
    }
}

/// The prizes of one reply.
sealed record EventGachaCallSuccessful(GachaPrizesModel[] Prizes) : IMessageBusEvent;
