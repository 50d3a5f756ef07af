namespace Gorvash.Engine.UI;

/// <summary>A button that is on or off.</summary>
public sealed class Toggle : Button
{
    bool _isOn;

    public event Action<bool>? Changed;

    /// <summary>Active exactly while the toggle is on.</summary>
    public Node? Mark { get; init; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value) return;
            SetQuietly(value);
            Changed?.Invoke(value);
        }
    }

    public void SetQuietly(bool isOn)
    {
        _isOn = isOn;
        Mark?.Active = isOn;
    }

    protected override void OnCreated() => SetQuietly(_isOn);

    protected override void OnClicked()
    {
        IsOn = !IsOn;
        base.OnClicked();
    }
}
