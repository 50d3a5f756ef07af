namespace Gorvash.Client;

/// Sends the account's calls. The first two report a failure's result and error code, the others its error code.
public interface ICallUserController
{
    void Register(Action onCompleted, Action<int, int> onFailed, GeoIpResult geoData);

    void Login(Action onCompleted, Action<int, int> onFailed, GeoIpResult geoData);

    void ChangeNick(string newNick, Action? onOk = null, Action<int>? onFail = null);

    void ChangeAvatar(string newAvatar, Action? onOk = null, Action<int>? onFail = null);

    void FillWarehouse(string resource, Action? onOk = null, Action<int>? onFail = null);

    void ConvertResource(string resource, int amount, Action? onOk = null, Action<int>? onFail = null);
}
