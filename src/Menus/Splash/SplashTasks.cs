using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// Lifts the splash off the scene that has been built behind it.
public sealed class TaskHideSplashScreen : Task
{
    const float Seconds = 1;

    protected override void DoStart()
    {
        Tree.Main.Root.GetInChildren<SplashScreen>()?.Lift();
        StartRoutine(Linger());
    }

    IEnumerator<Wait> Linger()
    {
        yield return Wait.Seconds(Seconds);
        Complete();
    }
}
