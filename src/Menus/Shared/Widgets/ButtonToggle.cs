using System.Numerics;

namespace Gorvash.Menus;

/// <summary>Lets the engine's toggle on its node grow, change colour and show its name while it is on.</summary>
sealed class ButtonToggle(ButtonToggle.Form normal, ButtonToggle.Form expanded) : BaseWidget
{
    const float Seconds = .2f;

    public sealed record Form(Vector2 Size, Sprite Surface, Colour SurfaceColour, Colour LabelColour);

    [Assigned] public Image Background = null!;
    [Assigned] public Label Caption = null!;
    [Assigned(Optional = true)] public Image? Icon;
    [Assigned(Optional = true)] public CanvasGroup? NameGroup;

    Sequence? _change;

    public Toggle Toggle => field ??= Node.Require<Toggle>();

    protected override void InitializeInternal() => Change(Toggle.IsOn).Complete();

    protected override void SubscribeToEventsInternal() => Toggle.Changed += OnChanged;

    protected override void UnSubscribeToEventsInternal() => Toggle.Changed -= OnChanged;

    void OnChanged(bool isOn) => Change(isOn);

    /// <summary>Animates the change. The name appears last and disappears first, so that it is never outside the background.</summary>
    Sequence Change(bool isOn)
    {
        var form = isOn ? expanded : normal;
        var resize = Node.Tween(() => Node.Rect.SizeDelta, size => Node.Rect.SizeDelta = size, form.Size, isOn ? Seconds : .9f * Seconds);

        _change?.Kill();
        _change = Node.Sequence()
            .Insert(isOn ? 0 : .1f * Seconds, resize)
            .InsertCallback(isOn ? 0 : .9f * Seconds, () => Background.Sprite = form.Surface)
            .Insert(0, Background.TweenColour(form.SurfaceColour, Seconds))
            .Insert(0, Caption.TweenColour(form.LabelColour, Seconds));
        if (Icon is not null) _change.Insert(0, Icon.TweenColour(form.LabelColour, Seconds));
        if (NameGroup is not null) _change.Insert(isOn ? .75f * Seconds : 0, NameGroup.TweenFade(isOn ? 1 : 0, Seconds / 4));
        return _change;
    }
}
