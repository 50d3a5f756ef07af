using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Sends an analytics event for each script line that takes the player time, to show where players give up.</summary>
sealed class DialogFromFileEventListener(DialogFromFileSystem scripts, IAnalyticsProvider analytics) : IInitializable
{
    public void Initialize() => scripts.CommandCompleted += OnCommandCompleted;

    void OnCommandCompleted(DialogCommandBase command, int step, string script)
    {
        if (command is not (DialogCommandWait or DialogCommandClick or DialogCommandSay)) return;

        var name = $"Step_{step}";
        analytics.SendEvent(new DesignEvent(name, Categories: ["TUTORIAL", "TUTORIAL_STEP", script.Split('/')[^1], name]));
    }
}
