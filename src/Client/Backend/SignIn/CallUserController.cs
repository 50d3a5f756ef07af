using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Sends the calls about the player's account. `onFailed` gets the result and the error code, `onFail` only the code.</summary>
public interface ICallUserController
{
    void Register(Action onCompleted, Action<int, int> onFailed, GeoIpResult geoData);

    void Login(Action onCompleted, Action<int, int> onFailed, GeoIpResult geoData);

    void ChangeNick(string newNick, Action? onOk = null, Action<int>? onFail = null);

    void ChangeAvatar(string newAvatar, Action? onOk = null, Action<int>? onFail = null);

    void FillWarehouse(string resource, Action? onOk = null, Action<int>? onFail = null);

    void ConvertResource(string resource, int amount, Action? onOk = null, Action<int>? onFail = null);
}

sealed class CallUserController(
    CallFactory callFactory,
    Installation installation,
    IAuthenticationSystem authentication,
    IGameStaticModel gameData,
    Texts texts,
    IAnalyticsProvider analytics,
    IMessageBusGlobalSubscriber bus) : ICallUserController
{
    /// <summary>The name under which the backend stores an account that is linked at registration, whatever its platform.</summary>
    const string SocialNetwork = "GooglePlay";

    public void Register(Action onCompleted, Action<int, int> onFailed, GeoIpResult geoData)
    {
        var call = Describe(callFactory.Create<CallUserRegister>(), geoData);
        if (authentication.IsAuthenticated())
        {
            call.AddParameter(Wire.Register.SocialNetworkId, authentication.GetUserId());
            call.AddParameter(Wire.Register.SocialNetwork, SocialNetwork);
        }
        SignIn(call, (() => ReportRegistration(call.Player)) + onCompleted, onFailed);
    }

    public void Login(Action onCompleted, Action<int, int> onFailed, GeoIpResult geoData) =>
        SignIn(Describe(callFactory.Create<CallUserLogin>(), geoData), onCompleted, onFailed);

    public void ChangeNick(string newNick, Action? onOk, Action<int>? onFail) =>
        Send<CallUpdateNick>(call => call.Nick = newNick, onOk, onFail);

    public void ChangeAvatar(string newAvatar, Action? onOk, Action<int>? onFail)
    {
        Action report = () => analytics.SendEvent(new DesignEvent("PLAYER:AVATAR_CHANGE"));
        Send<CallChangeAvatar>(call => call.Avatar = newAvatar, report + onOk, onFail);
    }

    public void FillWarehouse(string resource, Action? onOk, Action<int>? onFail) =>
        Send<CallUserFillWarehouse>(call => call.Resource = resource, onOk, onFail);

    public void ConvertResource(string resource, int amount, Action? onOk, Action<int>? onFail) =>
        Send<CallUserConvertResource>(call => (call.Resource, call.Amount) = (resource, amount), onOk, onFail);

    CallUserRegisterLoginBase Describe(CallUserRegisterLoginBase call, GeoIpResult geoData)
    {
        call.AddParameter("lang", texts.Language.Split('_', '-')[0].ToUpperInvariant());
        call.AddParameter(Wire.SignIn.Country, geoData.CountryCode);
        call.AddParameter("IDFA", Installation.Model);
        call.AddParameter(Wire.SignIn.Installation, installation.IDFV);
        return call;
    }

    void SignIn(CallBase call, Action onCompleted, Action<int, int> onFailed) => call.Call(
        _ =>
        {
            onCompleted();
            bus.Notify(new EventUserLoaded());
        },
        _ => onFailed(call.Result, call.ErrorCode));

    void ReportRegistration(UserModel player)
    {
        foreach (var resource in gameData.Resources)
            if (player.Resources.GetValueOrDefault(resource) is { Value: >= 1 and var amount })
                analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, "START", "START", amount, resource));

        analytics.SendEvent(new CompleteRegistrationEvent());
    }

    void Send<T>(Action<T> fill, Action? onOk, Action<int>? onFail) where T : CallBase =>
        callFactory.Send(fill, _ => onOk?.Invoke(), call => onFail?.Invoke(call.ErrorCode));
}
