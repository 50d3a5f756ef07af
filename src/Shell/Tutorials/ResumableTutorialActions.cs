namespace Gorvash.Shell;

/// <summary>Marks a state at which a tutorial can begin. A subclass knows whether its step is still to be done.</summary>
class ResumableTutorialStep : FsmStateAction
{
    public int TutorialStep { get; set; } = -1;

    public virtual bool ShouldResume => false;

    public virtual void SkipTutorialStep() { }
}

/// <summary>A step that is due until the tutorial's progress has reached it.</summary>
sealed class VisitStep : ResumableTutorialStep
{
    public override bool ShouldResume => Machine.Node.Require<ResumableTutorial>().ProgressLevel < TutorialStep;
}

abstract class ResumableTutorialAction : InstantAction
{
    protected ResumableTutorial Tutorial => Machine.Node.Require<ResumableTutorial>();
}

sealed class FinishTutorial : ResumableTutorialAction
{
    protected override void Act() => Tutorial.Finish();
}

sealed class SetTutorialProgress : ResumableTutorialAction
{
    public int ProgressLevel { get; set; }

    protected override void Act() => Tutorial.SetProgress(ProgressLevel);
}

sealed class TrackTutorialStep : ResumableTutorialAction
{
    public int TutorialStep { get; set; }

    protected override void Act() => Tutorial.SetTrackingProgress(TutorialStep);
}

/// <summary>Limits what can be pressed. From then on, each touch sends the graph one of the `Events`.</summary>
sealed class FilterInput(UIStage stage) : InstantAction
{
    const string Handled = "OnTouchHandled", Unhandled = "OnTouchUnhandled";

    public static readonly string[] Events = [Handled, Unhandled];

    public string ClickableObject { get; set; } = DialogFromFileSystem.Nothing;

    public string[] ClickableWithoutCallbackObjects { get; set; } = [];

    protected override void Act()
    {
        var filter = stage.Filter;
        filter.Unfilter();
        filter.ClickableObject = ClickableObject;
        filter.ClickableWithoutCallbackObjects = ClickableWithoutCallbackObjects;
        filter.Handled += () => Machine.SendEvent(Handled);
        filter.Unhandled += () => Machine.SendEvent(Unhandled);
    }
}

sealed class UnfilterInput(UIStage stage) : InstantAction
{
    protected override void Act() => stage.Filter.Unfilter();
}

sealed class PlaySound(SoundService sounds) : InstantAction
{
    public string SoundName { get; set; } = "";

    protected override void Act() => sounds.PlaySound(SoundName);
}
