using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Keeps asking a server that gave no answer, and goes on as soon as there is one, as if the player had pressed "Try again".</summary>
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

    /// <summary>The player may have pressed "Try again" meanwhile, and then there is no silence any more.</summary>
    void OnAnswer()
    {
        if (Silence is not null) restartManager.Restart();
    }
}
