namespace Gorvash.Shell;

/// <summary>The example game. It consists only of menus, which are disabled while it is paused.</summary>
sealed class ExampleGameplaySystem(ExampleUISystem uiSystem) : Component
{
    public bool IsInitialized { get; private set; }

    public bool IsPlaying { get; private set; }

    public void Initialize()
    {
        uiSystem.Initialize();
        IsInitialized = true;
    }

    public void Pause() => uiSystem.Enabled = IsPlaying = false;

    public void Resume() => uiSystem.Enabled = IsPlaying = true;
}

sealed class TaskStartExmapleGameplay(ExampleGameplaySystem gameplaySystem) : Task
{
    protected override void DoStart()
    {
        gameplaySystem.Initialize();
        gameplaySystem.Resume();
        Complete();
    }
}
