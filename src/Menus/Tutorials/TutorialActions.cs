using Gorvash.Client.Kernel;
using Gorvash.Client.Services;

namespace Gorvash.Menus;

// What the graph of any tutorial can do.

/// Runs a script of content/dialogs/tutorials.
sealed class LaunchDialog(DialogFromFileSystem scripts) : DialogFromFile(scripts)
{
    public const string Tutorials = "tutorials/";

    protected override string Folder => Tutorials;
}

sealed class LockInput(ISelectService input) : InstantAction
{
    protected override void Act() => input.Lock(DialogFromFileSystem.Nothing);
}

sealed class HideAllMenus(GorvashUISystem uiSystem) : InstantAction
{
    protected override void Act() => uiSystem.HideAll(instantly: true);
}

sealed class IsMainMenuOnTop(GorvashUISystem uiSystem) : InstantAction
{
    public string? Yes { get; set; }

    public string? No { get; set; }

    protected override void Act() => Event(uiSystem.TopMostMenu is null ? Yes : No);
}

sealed class CompleteTutorialStep(GorvashTutorialsService tutorials, TutorialProgressService progress) : InstantAction
{
    public int Step { get; set; }

    /// The server remembers it, so that `HasCompletedTutorialStep` can go on from here after a restart.
    public bool IsKept { get; set; }

    protected override void Act() => progress.CompleteStep(tutorials.Current!.Id, Step, IsKept);
}

sealed class HasCompletedTutorialStep(GorvashTutorialsService tutorials, TutorialProgressService progress) : InstantAction
{
    public int Step { get; set; }

    public string? Yes { get; set; }

    public string? No { get; set; }

    protected override void Act() => Event(progress.LastCompletedStep(tutorials.Current!.Id) >= Step ? Yes : No);
}

sealed class CompleteTutorial(GorvashTutorialsService tutorials) : InstantAction
{
    protected override void Act() => tutorials.FinishTutorial();
}

/// After `CompleteTutorial`, in the same state. Unless another tutorial starts, the player gets the screen back.
sealed class TryToStartTutorial(GorvashTutorialsService tutorials, ISelectService input) : InstantAction
{
    public eTutorial NextTutorial { get; set; } = eTutorial.NONE;

    protected override void Act()
    {
        if (NextTutorial == eTutorial.NONE || !tutorials.TryStartTutorial(NextTutorial)) input.Unlock();
    }
}
