using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// Waits for the server inside the program and points the settings to it. With a server elsewhere there is nothing to do.
sealed class TaskStartServer(Func<Task<string>>? start) : Task
{
    [Inject] readonly CoreServerSettings _settings = null!;
    [Inject] readonly ServerTrouble _trouble = null!;

    protected override void DoStart()
    {
        if (start is null) Complete();
        else StartRoutine(Await(start()));
    }

    IEnumerator<Wait> Await(Task<string> address)
    {
        yield return Wait.Until(() => address.IsCompleted);
        if (address.Exception?.InnerException is { } error)
        {
            _trouble.Report(ErrorCodes.ConnectionError, "UI_LOGIN_ERROR_TITLE", error.Message);
            yield break;
        }

        _settings.Address = address.Result;
        Complete();
    }
}
