namespace Gorvash.Shell;

// Steps of a scene change.

/// <summary>Lets some game time pass.</summary>
sealed class TaskWait(float secondsToWait) : Task
{
    protected override void DoStart() => StartRoutine(Pause());

    IEnumerator<Wait> Pause()
    {
        yield return Wait.Seconds(secondsToWait);
        Complete();
    }
}

/// <summary>Fades the sound effects to a level.</summary>
sealed class TaskChangeSoundLevel(float soundLevel = 1, float fadeDuration = 1, bool waitForFade = true) : Task
{
    [Inject] readonly SoundService _sounds = null!;

    protected override void DoStart()
    {
        var fade = Node.Tween(() => _sounds.Volume, volume => _sounds.Volume = volume, soundLevel, fadeDuration);
        if (waitForFade) fade.OnComplete(Complete);
        else Complete();
    }
}

/// <summary>Hides all menus. Does nothing in a scene without menus.</summary>
sealed class TaskDisableGameCamera : Task
{
    protected override void DoStart()
    {
        Node.Scene!.Root.GetInChildren<UISystem>()?.DisableUI();
        Complete();
    }
}

/// <summary>Shows all menus again.</summary>
sealed class TaskEnableGameCamera : Task
{
    protected override void DoStart()
    {
        Node.Scene!.Root.GetInChildren<UISystem>()?.EnableUI();
        Complete();
    }
}
