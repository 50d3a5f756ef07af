/*
 * Finds the player's location first, then registers or logs in, depending on whether this
 * installation already has a user id. Success announces LoginOkEvent and completes the task;
 * failure announces LoginErrorEvent instead.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// Signs in the player of this installation, or registers one. After a failure it stays incomplete, and so holds up the boot.
public sealed class TaskLoginOrRegister : Task
{
    [Inject] readonly Installation installation = null!;
    [Inject] readonly ICallUserController calls = null!;
    [Inject] readonly ICallGeoIp geoIp = null!;
    [Inject] readonly IMessageBusGlobalSubscriber bus = null!;

    protected override void DoStart() => StartRoutine(SignIn());

    IEnumerator<Wait> SignIn()
    {
        var located = false;
        // Both callbacks set the flag, so a failed lookup lets the sign-in go on too.
        geoIp.Localize(_ => located = true, () => located = true);
        yield return Wait.Until(() => located);

        try
        {
            // LocalUserId is empty until somebody has registered here.
            if (installation.LocalUserId == "") calls.Register(OnSignedIn, OnFailed, geoIp.GeoData);
            else calls.Login(OnSignedIn, OnFailed, geoIp.GeoData);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Installation reads and saves its key file when IDFV is first used, so disk errors
            // can surface while a call starts.
            Log.Error($"The key of this installation can't be read or stored, so nobody can sign in. {error.Message}");
            OnFailed((int)CallBase.eResult.RESULT_FATAL_ERROR, ErrorCodes.ResultFatalError);
        }
    }

    void OnSignedIn()
    {
        bus.Notify(new LoginOkEvent());
        Complete();
    }

    /// <summary>
    /// Complete is left out on purpose.
    /// </summary>
    void OnFailed(int result, int errorCode) => bus.Notify(new LoginErrorEvent(result, errorCode));
}
