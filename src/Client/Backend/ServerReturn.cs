using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Calls a silent server every few seconds. Restarts the client on the first reply, as the "Try again" button does.</summary>
sealed class ServerReturn(ServerTrouble trouble, CallFactory calls, RestartManager restartManager) : ITickable
{
    /// <summary>Longer than one try of a call takes.</summary>
    const float SecondsBetweenQuestions = 8;

    float _waited;

    Trouble? Silence => trouble.Current.CurrentValue is { IsSilence: true } silence ? silence : null;

    public void Tick(float deltaTime)
    {
        _waited = Silence is null ? 0 : _waited + deltaTime;
        if (_waited < SecondsBetweenQuestions) return;

        _waited = 0;
        calls.Send<CallEcho>(call => call.IsQuiet = true, _ => OnAnswer());
    }

    /// <summary>Restarts the client, unless the player has already done so with "Try again".</summary>
    void OnAnswer()
    {
        if (Silence is not null) restartManager.Restart();
    }
}
