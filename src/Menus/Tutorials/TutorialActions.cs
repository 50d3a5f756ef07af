using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// What the graph of any tutorial can do.

/// <summary>Runs a script of content/dialogs/tutorials.</summary>
sealed class LaunchDialog(DialogFromFileSystem scripts) : DialogFromFile(scripts)
{
    public const string Tutorials = "tutorials/";

    protected override string Folder => Tutorials;
}

sealed class LockInput(ISelectService input) : InstantAction
{
    protected override void Act() => input.Lock(DialogFromFileSystem.Nothing);
}

/// <summary>Closes all menus, so that the lobby is shown. Waits until no menu is moving, since a moving menu can't be closed.</summary>
sealed class HideAllMenus(GorvashUISystem uiSystem, MainMenuController lobby) : FsmStateAction
{
    public override void OnEnter() => OnUpdate();

    public override void OnUpdate()
    {
        if (uiSystem.IsAnyMenuMoving) return;

        uiSystem.HideAll(instantly: true);
        lobby.OnGainFocus();
        Finish();
    }
}

/// <summary>Answers a question by raising the event `Yes` or `No`.</summary>
abstract class Question : InstantAction
{
    public FsmEvent? Yes { get; set; }

    public FsmEvent? No { get; set; }

    protected abstract bool Holds { get; }

    protected sealed override void Act() => Event(Holds ? Yes : No);
}

sealed class IsMainMenuOnTop(GorvashUISystem uiSystem) : Question
{
    protected override bool Holds => uiSystem.TopMostMenu is null;
}

sealed class IsScreenOnTop(GorvashUISystem uiSystem) : Question
{
    public string Screen { get; set; } = "";

    protected override bool Holds => uiSystem.ScreenOnTop == Screen;
}

sealed class HasTarget(TargetableService targets) : Question
{
    public string Target { get; set; } = "";

    protected override bool Holds => targets.GetTarget(Target) is { Node.ActiveInTree: true };
}

sealed class CompleteTutorialStep(GorvashTutorialsService tutorials, GorvashTutorialProgressService progress) : InstantAction
{
    public int Step { get; set; }

    /// <summary>True if the server stores the step, so that `HasCompletedTutorialStep` still holds after a restart.</summary>
    public bool IsKept { get; set; }

    protected override void Act() => progress.CompleteStep(tutorials.ActiveTutorial!.Id, Step, IsKept);
}

sealed class HasCompletedTutorialStep(GorvashTutorialsService tutorials, GorvashTutorialProgressService progress) : Question
{
    public int Step { get; set; }

    protected override bool Holds => progress.LastCompletedStep(tutorials.ActiveTutorial!.Id) >= Step;
}

sealed class CompleteTutorial(GorvashTutorialsService tutorials) : InstantAction
{
    protected override void Act() => tutorials.FinishTutorial();
}

/// <summary>Stops an interrupted tutorial without completing it. It starts from the beginning when it is triggered again.</summary>
sealed class PostponeTutorial(GorvashTutorialsService tutorials) : InstantAction
{
    protected override void Act() => tutorials.StopTutorial();
}

/// <summary>Starts the next tutorial, or unlocks the input if none starts. Belongs after `CompleteTutorial`, in the same state.</summary>
sealed class TryToStartTutorial(GorvashTutorialsService tutorials, ISelectService input) : InstantAction
{
    public eTutorial NextTutorial { get; set; } = eTutorial.NONE;

    protected override void Act()
    {
        if (NextTutorial == eTutorial.NONE || !tutorials.TryStartTutorial(NextTutorial)) input.Unlock();
    }
}
