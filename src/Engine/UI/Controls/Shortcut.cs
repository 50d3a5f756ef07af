namespace Gorvash.Engine.UI;

/// <summary>Keys that press the button on the same node, whenever a finger could.</summary>
public sealed class Shortcut(params Key[] shortcuts) : Component, IKeyHandler
{
    [Inject] readonly UIStage _stage = null!;

    Key? _held;

    void IKeyHandler.OnKeys(InputState keys)
    {
        if (_held is { } held && !keys.IsDown(held)) Release(clicks: IsInReach && !keys.WasInterrupted);
        foreach (var key in shortcuts)
            if (_held is null && keys.WasPressed(key) && IsInReach && _stage.TakeKey(key)) Press(key);
    }

    protected override void OnDisabled()
    {
        if (_held is not null) Release(clicks: false);
    }

    IPressHandler Button => field ??= Node.Require<IPressHandler>();
    PointerEvent Finger => new(Node.Rect.InWindow.Centre);
    bool IsInReach => _stage.Pointer.PressedAt(Finger.Position) == Button;

    void Press(Key key)
    {
        _held = key;
        Button.OnPointerEnter(Finger);
        Button.OnPointerDown(Finger);
    }

    void Release(bool clicks)
    {
        _held = null;
        var finger = Finger;
        if (!clicks) Button.OnPointerExit(finger);
        Button.OnPointerUp(finger);
        if (clicks && IsRunning) _stage.Filter.Click(Button, finger);
        if (clicks && !IsGone) Button.OnPointerExit(finger);
    }
}
