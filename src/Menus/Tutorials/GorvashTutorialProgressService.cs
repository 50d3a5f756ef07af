using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>
/// The last step that the player has completed in each tutorial. Read from the player's record once, after the sign-in,
/// and then updated without waiting for the server.
/// </summary>
sealed class GorvashTutorialProgressService(IGameDynamicModel player, CallFactory calls, IAnalyticsProvider analytics)
{
    public const int COMPLETED_TUTORIAL_STEP = -1;

    readonly Dictionary<string, int> _steps = player.Progress.ToDictionary(record => record.Key, record => record.Value.CurrentLevel);

    public bool IsCompleted(string id) => LastCompletedStep(id) == COMPLETED_TUTORIAL_STEP;

    public int LastCompletedStep(string id) => _steps.GetValueOrDefault(id);

    /// <summary>Remembers a completed step. If `isKept` is true, the server stores it, so that it is known after a restart.</summary>
    public void CompleteStep(string id, int step, bool isKept = false)
    {
        if (IsCompleted(id)) return;

        _steps[id] = step;
        if (isKept) Store(id);
        if (step == 1) SendTutorialStepCompletedAnalytic("Start", id);
    }

    public void Complete(string id)
    {
        if (IsCompleted(id)) return;

        _steps[id] = COMPLETED_TUTORIAL_STEP;
        Store(id);
        SendTutorialStepCompletedAnalytic("Finish", id);
    }

    void Store(string id) => calls.Send<CallProgressSet>(call =>
    {
        call.IsQuiet = true;
        call.Chapter = id;
        call.CurrentLevel = _steps[id];
    });

    void SendTutorialStepCompletedAnalytic(string what, string id) =>
        analytics.SendEvent(new DesignEvent(what, Categories: ["Tutorial", id]));
}
