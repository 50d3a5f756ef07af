/*
 * Carries input from events to the drawing function: an event handler stores the press or change
 * in a field, and `TakePress` or `Exchange` returns it and clears it, so each is reported once.
 */
namespace Gorvash.Debug;

// Each control remembers a press or a change until the drawing function asks for it.

sealed class GuiButton(Image face, Label caption) : Button
{
    static readonly Colour Idle = Colour.Rgb(0x6353B4), Lit = Colour.Rgb(0x23A67C);

    bool _wasPressed;

    public void Show(string text, bool isLit)
    {
        caption.Text = text;
        face.Colour = (isLit ? Lit : Idle) * (IsPressed ? .75f : 1);
    }

    public bool TakePress()
    {
        (var wasPressed, _wasPressed) = (_wasPressed, false);
        return wasPressed;
    }

    protected override void OnClicked() => _wasPressed = true;
}

sealed class GuiField(InputField field) : Component
{
    string? _typed;

    public string? Exchange(string text)
    {
        (var typed, _typed) = (_typed, null);
        // Skipped when something was typed, because `text` is then still the caller's value from
        // before the typing.
        if (typed is null && !field.IsEditing && field.Text != text) field.Text = text;
        return typed;
    }

    protected override void OnCreated() => field.Changed += text => _typed = text;
}

sealed class GuiSlider(Slider slider) : Component
{
    float? _moved;

    public float? Exchange(float share)
    {
        (var moved, _moved) = (_moved, null);
        // After a move, `share` is out of date and would push the slider back.
        if (moved is null) slider.SetQuietly(share);
        return moved;
    }

    protected override void OnCreated() => slider.Changed += share => _moved = share;
}
