using Gorvash.Engine;
using R3;

namespace Gorvash.Look;

/// <summary>A button that is on or off, with a content for each.</summary>
public sealed class ToggleButton : GorvashButton
{
    [Assigned] public Node OnContent = null!, OffContent = null!;

    readonly Subject<bool> _changed = new();

    public Observable<bool> OnValueChanged => _changed;

    public bool IsOn { get; private set; }

    /// <summary>Switches the button on or off without raising `OnValueChanged`.</summary>
    public void UpdateSwitch(bool isOn)
    {
        IsOn = isOn;
        OnContent.Active = isOn;
        OffContent.Active = !isOn;
        Face = isOn ? Theme.Mint : Theme.Deep;
    }

    public void Toggle()
    {
        UpdateSwitch(!IsOn);
        _changed.OnNext(IsOn);
    }

    protected override void InitializeInternal() => UpdateSwitch(IsOn);

    protected override void OnClickInvoke()
    {
        Toggle();
        base.OnClickInvoke();
    }
}
