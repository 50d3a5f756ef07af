using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>The player is signed in, and the game data is in place.</summary>
public readonly record struct LoginOkEvent : IMessageBusEvent;

/// <summary>The login has failed. The boot stops until it is restarted.</summary>
readonly record struct LoginErrorEvent(int Result, int ErrorCode) : IMessageBusEvent;

/// <summary>Follows `LoginOkEvent`, once the login task has completed.</summary>
public readonly record struct EventUserLoaded : IMessageBusEvent;

/// <summary>Logs in this installation's player, or registers a new one. After a failure it never completes, so the boot stops.</summary>
public sealed class TaskLoginOrRegister : Task
{
    [Inject] readonly Installation _installation = null!;
    [Inject] readonly UserModel _player = null!;
    [Inject] readonly IGameDynamicModel _records = null!;
    [Inject] readonly ICallUserController _calls = null!;
    [Inject] readonly ICallGeoIp _geoIp = null!;
    [Inject] readonly IMessageBusGlobalSubscriber _bus = null!;

    protected override void DoStart() => StartRoutine(SignIn());

    IEnumerator<Wait> SignIn()
    {
        // Replies never remove records, so those of the previous player would stay.
        if (_player.Id != _installation.LocalUserId)
        {
            _player.Forget();
            _records.Forget();
        }

        var located = false;
        _geoIp.Localize(_ => located = true, () => located = true);
        yield return Wait.Until(() => located);

        try
        {
            if (_installation.LocalUserId == "") _calls.Register(OnSignedIn, OnFailed, _geoIp.GeoData);
            else _calls.Login(OnSignedIn, OnFailed, _geoIp.GeoData);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The key of this installation can't be read or stored, so nobody can sign in. {error.Message}");
            OnFailed((int)CallBase.eResult.RESULT_FATAL_ERROR, ErrorCodes.ResultFatalError);
        }
    }

    void OnSignedIn()
    {
        _bus.Notify(new LoginOkEvent());
        Complete();
    }

    void OnFailed(int result, int errorCode) => _bus.Notify(new LoginErrorEvent(result, errorCode));
}
