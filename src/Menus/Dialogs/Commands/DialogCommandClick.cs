using System.Numerics;
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// `{CLICK SHOP}`, `{CLICK SHOP ShopMenu_opened NO_POINTER (0,40,0) 1}`: lets the player press only the target, and waits for the press or
/// the event. If the target can't be pressed, or the event doesn't follow the press, the script goes on after some seconds, so that the
/// player is never left with nothing to press.
/// </summary>
[DialogCommand("CLICK")]
sealed class DialogCommandClick : DialogCommandTargetable
{
    const string OwnPress = "_";
    const float SecondsToAppear = 3, SecondsToAnswer = 8;

    string _event = OwnPress;
    bool _points;
    Vector3 _offset;
    ePointerType _type;
    ScrollView? _heldScroll;
    DialogTag? _tag;
    Shortcut? _enter;
    bool _isPointing;

    [Inject] public UIEventsEmitter Events { private get; init; } = null!;

    [Inject] public PointerService Pointers { private get; init; } = null!;

    [Inject] public ISelectService Input { private get; init; } = null!;

    [Inject] public UIStage Stage { private get; init; } = null!;

    [Inject] public Clock Clock { private get; init; } = null!;

    public override IEnumerable<(eScriptName, string)> Names =>
        _event == OwnPress ? base.Names : [.. base.Names, (eScriptName.Event, _event)];

    double Now => Clock.RealTime;

    public override void Parse(ScriptLine line)
    {
        TargetId = line[1];
        _event = line.Optional(2) ?? OwnPress;
        _points = line.Optional(3) != "NO_POINTER";
        _offset = line.ParseToVector3(4);
        if (line.Optional(5) is not null) _type = line.Member<ePointerType>(5);
    }

    public override IEnumerator<Wait> Process()
    {
        var deadline = Now + SecondsToAppear;
        yield return Wait.Until(() => Targets.GetTarget(TargetId!) is { Node.ActiveInTree: true } || Now > deadline);
        if (FindTarget() is not { } target) yield break;

        using var press = new EventEar(Events);
        using var answer = new EventEar(Events, _event);
        var button = LockOn(target, press);

        deadline = Now + SecondsToAppear;
        while (!press.HasHeard && !answer.HasHeard && Now < deadline)
        {
            // A list that is filled anew, as the shop's is at midnight, may give the id to another cell.
            if (Targets.GetTarget(TargetId!)?.Node is { } holder && holder != target) button = LockOn(target = holder, press);
            if (CanBePressed(button)) deadline = Now + SecondsToAppear;
            yield return Wait.Frame;
        }
        OnFinish();

        if (!press.HasHeard && !answer.HasHeard) Log.Error($"#Dialog# The target {TargetId} can't be pressed, and was passed over.");
        if (!press.HasHeard || _event == OwnPress) yield break;

        deadline = Now + SecondsToAnswer;
        yield return Wait.Until(() => answer.HasHeard || Now > deadline);
        if (!answer.HasHeard) Log.Warn($"#Dialog# {TargetId} was pressed, but {_event} did not follow.");
    }

    public override void OnFinish()
    {
        if (_isPointing) Pointers.HidePointers();
        if (_heldScroll is { IsGone: false }) _heldScroll.Enabled = true;
        if (_tag is { IsGone: false }) _tag.Destroy();
        if (_enter is { IsGone: false }) _enter.Destroy();
        _isPointing = false;
        _heldScroll = null;
    }

    /// <summary>Lets the player press only the target's button, points at the target, and returns the button.</summary>
    Node LockOn(Node target, EventEar press)
    {
        OnFinish();
        var button = (target.GetInChildren<IPressHandler>() as Component)?.Node ?? target;
        press.Awaited = [TargetId!, button.Name];
        if (button.Get<DialogTag>() is null) _tag = button.Add(new DialogTag());

        // Enter presses the target's button, as if it were the screen's main button.
        if (button.Get<GorvashButton>() is not null && button.Get<Shortcut>() is null)
            _enter = button.Add(new Shortcut(Key.Enter, Key.KeypadEnter));

        // A list must not scroll the target away.
        _heldScroll = target.GetInParents<ScrollView>() is { Enabled: true } scroll ? scroll : null;
        _heldScroll?.Enabled = false;

        _isPointing = _points;
        if (_points) Pointers.PointTo(target, _offset, _type);
        Input.Lock(button.Name);
        Stage.Filter.Meant = button;
        return button;
    }

    /// <summary>Returns whether a press can reach the button. For an object of the 3D world, the sender of its event decides.</summary>
    bool CanBePressed(Node button) => button.ActiveInTree
        && button.Get<GorvashButton>() is not { Interactable: false }
        && (button.GetInParents<Canvas>() is null || Stage.ControlsInReach().Count > 0);
}
