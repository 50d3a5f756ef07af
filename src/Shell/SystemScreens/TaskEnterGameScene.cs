namespace Gorvash.Shell;

/// <summary>Leaves the splash up for two seconds, and then enters the scene behind it. The tasks after it don't wait for that.</summary>
sealed class TaskEnterGameScene(int sceneId) : Task
{
    const float Seconds = 2;

    [Inject] readonly Kernel _kernel = null!;

    protected override void DoStart()
    {
        StartRoutine(Enter());
        Complete();
    }

    IEnumerator<Wait> Enter()
    {
        yield return Wait.Seconds(Seconds);
        _kernel.EnterScene(sceneId);
    }
}
