using System.Globalization;
using System.Numerics;

namespace Gorvash.Engine.UI;

/// One line of text to be typed. It builds its own label, hint and caret inside the padding; a plate goes on the same node.
public sealed class InputField : Component, IPressHandler
{
    const float BlinkSeconds = 1, CaretWidth = 3;
    const int LongestPaste = 2000;

    [Inject] readonly UIStage _stage = null!;
    [Inject] readonly Clipboard _clipboard = null!;

    readonly Label _label, _hint;
    readonly Node _view, _line, _caretMark;
    float _sinceLastKey;

    public InputField(TextStyle style, Colour colour, Edges padding)
    {
        _label = new Label(style) { Colour = colour, Align = Align.Left, FindsDirection = true };
        _hint = new Label(style) { Colour = colour.WithAlpha(.45f), Align = Align.Left };
        _caretMark = new Node("Caret", Place.Left(CaretWidth, style.Size)) { new Image(colour) };
        _line = new Node("Text", Place.Left(Place.Hug, style.Size * style.LineHeight)) { _label, _caretMark };
        _view = new Node("View", Place.Within(padding)) { new Clipping(), _hint, _line };
    }

    /// The player has changed the text.
    public event Action<string>? Changed;

    /// The player has pressed Enter.
    public event Action<string>? Submitted;

    /// The field has given up the keyboard, for whatever reason.
    public event Action<string>? EditingEnded;

    public bool Interactable { get; set; } = true;
    public int MaxLength { get; set; } = int.MaxValue;

    /// Which characters may be typed, besides that none may be a control character.
    public Predicate<char>? Allows { get; set; }

    /// Shown while the field is empty.
    public string Hint { get => _hint.Text; set => _hint.Text = value; }

    public string Text
    {
        get => _label.Text;
        set => (_label.Text, Caret) = (value, value.Length);
    }

    /// How many characters stand before it.
    public int Caret { get; private set; }

    public bool IsEditing => IsRunning && _stage.Focus == this;

    public void StartEditing()
    {
        if (!Interactable || !IsRunning || IsEditing) return;
        _stage.Focus?.StopEditing();
        _stage.Focus = this;
    }

    public void StopEditing()
    {
        if (_stage.Focus != this) return;
        _stage.Focus = null;
        EditingEnded?.Invoke(Text);
    }

    void IPressHandler.OnPointerDown(PointerEvent pointer)
    {
        StartEditing();
        var x = _line.Rect.ToLocal(pointer.Position).X;
        Caret = StringInfo.ParseCombiningCharacters(Text).Append(Text.Length).MinBy(gap => MathF.Abs(_label.OffsetOf(gap) - x));
        _sinceLastKey = 0;
    }

    protected override void OnCreated() => Node.Add(_view);

    protected override void OnUpdate()
    {
        if (!Interactable) StopEditing();
        if (IsEditing && _stage.Filter.Lets(Node)) ReadKeys(Tree.Input);
    }

    protected override void OnLateUpdate()
    {
        _sinceLastKey += Clock.RealDelta;
        _hint.Enabled = Text.Length == 0;
        _caretMark.Active = IsEditing && _sinceLastKey % BlinkSeconds < BlinkSeconds * .6f;

        // A text wider than the field slides, as little as keeps the caret in sight.
        var (caret, room) = (_label.OffsetOf(Caret), MathF.Max(0, _view.Rect.Size.X - CaretWidth));
        var width = MathF.Max(_label.OffsetOf(0), _label.OffsetOf(Text.Length));
        var hidden = MathF.Min(-_line.Rect.Position.X, MathF.Max(0, width - room));
        _line.Rect.Position = new Vector2(IsEditing ? -Math.Clamp(hidden, caret - room, caret) : 0, 0);
        _caretMark.Rect.Position = new Vector2(caret, 0);
    }

    protected override void OnDisabled() => StopEditing();

    /// The caret steps over whole letters, however many characters make one.
    int Next => Caret + StringInfo.GetNextTextElementLength(Text, Caret);

    int Previous => Caret == 0 ? 0 : StringInfo.ParseCombiningCharacters(Text[..Caret])[^1];

    void ReadKeys(InputState input)
    {
        var (text, caret) = (Text, Caret);
        var pastes = (input.IsControlDown && input.WasRepeated(Key.V)) || (input.IsShiftDown && input.WasRepeated(Key.Insert));
        foreach (var letter in (pastes ? Pasted() : input.Typed).EnumerateRunes()) Insert(letter.ToString());
        if (input.WasRepeated(Key.Backspace)) Remove(Previous, Caret);
        if (input.WasRepeated(Key.Delete)) Remove(Caret, Next);
        if (input.WasRepeated(Key.Left)) Caret = Previous;
        if (input.WasRepeated(Key.Right)) Caret = Next;
        if (input.WasPressed(Key.Home)) Caret = 0;
        if (input.WasPressed(Key.End)) Caret = Text.Length;

        if (Caret != caret) _sinceLastKey = 0;
        if (Text != text) Changed?.Invoke(Text);

        var entered = input.WasPressed(Key.Enter) || input.WasPressed(Key.KeypadEnter);
        if (entered || input.WasPressed(Key.Escape)) StopEditing();
        if (entered) Submitted?.Invoke(Text);
    }

    /// As one line, and no more of it than anybody would have typed.
    ReadOnlySpan<char> Pasted()
    {
        var line = _clipboard.Text.Trim().ReplaceLineEndings(" ");
        return line.AsSpan(0, Math.Min(line.Length, LongestPaste));
    }

    void Insert(string letter)
    {
        if (Text.Length + letter.Length > MaxLength || letter.Any(c => char.IsControl(c) || Allows?.Invoke(c) == false)) return;
        (_label.Text, Caret) = (Text.Insert(Caret, letter), Caret + letter.Length);
    }

    void Remove(int from, int to) => (_label.Text, Caret) = (Text.Remove(from, to - from), from);
}
