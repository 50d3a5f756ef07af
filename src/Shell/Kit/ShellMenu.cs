namespace Gorvash.Shell;

/// <summary>A screen of the shell. Unless it slides, it opens and closes at once. It refreshes whenever the server has answered.</summary>
abstract class ShellMenu : GorvashMenuView
{
    const float SlideFrom = -200;

    [Inject] readonly CallsUnderway _calls = null!;

    /// <summary>All but the back button. Nothing in it can be pressed while a call is under way.</summary>
    [Assigned] internal CanvasGroup Content = null!;

    CallBase? _lastSeen;

    protected bool IsWaitingForServer => _calls.Any;

    protected virtual bool Slides => false;

    protected virtual void Refresh() { }

    /// <summary>Called after a call has ended, before the `Refresh` that follows it.</summary>
    protected virtual void OnCallEnded(CallBase call) { }

    protected override void PreShow()
    {
        _lastSeen = _calls.LastEnded;
        Refresh();
    }

    protected override Sequence ShowInternal() =>
        Slides ? UIAnimations.AppearVertical(Group, SlideFrom, 0, FadeSeconds) : Node.Sequence().AppendCallback(ShowInstantlyInternal);

    protected override Sequence HideInternal() =>
        Slides ? UIAnimations.DisappearVertical(Group, 0, SlideFrom, FadeSeconds) : Node.Sequence().AppendCallback(HideInstantlyInternal);

    protected override void OnLateUpdate()
    {
        if (!_calls.Any && _calls.LastEnded is { } call && call != _lastSeen)
        {
            OnCallEnded(_lastSeen = call);
            Refresh();
        }

        Content.Interactable = !_calls.Any;
    }
}

static class Explanations
{
    /// <summary>Returns a text for the player about an error: its explanation if there is one, or else its code.</summary>
    public static string Explain(this Texts texts, int errorCode) => texts.ReasonOf(errorCode) ?? texts.Get("SHELL_ERROR", errorCode);

    public static string? ReasonOf(this Texts texts, int errorCode) =>
        texts.Has($"SHELL_CODE_{errorCode}") ? texts.Get($"SHELL_CODE_{errorCode}") : null;
}
