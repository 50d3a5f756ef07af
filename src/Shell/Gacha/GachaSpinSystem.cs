/*
 * Checks a spin on the client and, if nothing speaks against it, sends the call that launches it.
 * LaunchSpin asks Objection first and reports its code without a call; otherwise the prizes of the
 * reply go to onSuccess, and a failed call gives ResultCallError. CallSpinLaunch carries the
 * request's parameters and the reply's prizes, which it also announces on the message bus.
 */
using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>Launches a spin that is open and affordable. The price is not taken here: the reply brings the new amounts.</summary>
sealed class GachaSpinSystem(IGameStaticModel staticModel, ServerTimeController time, UserController user, CallFactory callFactory)
{
    public delegate void OnSpinSuccess(GachaPrizesModel[] prizes);

    public delegate void OnSpinError(int errorCode);

    public void LaunchSpin(string spinId, OnSpinSuccess? onSuccess = null, OnSpinError? onError = null)
    {
        if (Objection(staticModel.GetGachaSpin(spinId), time.GetServerTime()) is { } code)
        {
            onError?.Invoke(code);
            return;
        }

        callFactory.Send<CallSpinLaunch>(
            call => call.Spin = spinId, call => onSuccess?.Invoke(call.Prizes), _ => onError?.Invoke(ErrorCodes.ResultCallError));
    }

    /// <summary>
    /// The first match wins, so the null case must stay on top: the later ones read the spin. The
    /// end date is exclusive, and owning exactly the price is enough.
    /// </summary>
    int? Objection(GachaSpinStaticModel? spin, DateTime now) => spin switch
    {
        null => ErrorCodes.SpinNotFound,
        { active: false } => ErrorCodes.SpinNotActive,
        _ when now < spin.start_date || now >= spin.end_date => ErrorCodes.SpinInvalidDate,
        _ when user.GetResourceAmount(spin.resource ?? "") < spin.amount => ErrorCodes.SpinNotEnoughResources,
        _ => null,
    };
}

sealed class CallSpinLaunch(CallContext context, IGameStaticModel gameData) : CallSessionBinded(context, Wire.LaunchSpin.Path)
{
    public string Spin { set => AddParameter(Wire.LaunchSpin.Spin, value); }

    public string Variant { set => AddParameter("variant", value); }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];

    /// <summary>
    /// Has no setter, so Json.NET fills the object the call was given instead of putting another in
    /// its place.
    /// </summary>
    [JsonProperty("gameData")] public IGameStaticModel GameData => gameData;

    protected override void OnTerminatedOk()
    {
        Context.Bus.Notify(new EventGachaCallSuccessful(Prizes));
        base.OnTerminatedOk();
    }
}

/// <summary>The prizes of one reply.</summary>
sealed record EventGachaCallSuccessful(GachaPrizesModel[] Prizes) : IMessageBusEvent;
