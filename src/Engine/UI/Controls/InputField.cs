using System.Globalization;
using System.Numerics;
using System.Text;

namespace Gorvash.Engine.UI;

/// <summary>
/// A field for one line of text. It builds its label, hint and caret inside the padding.
/// For a background, add an image to the same node.
/// </summary>
public sealed class InputField : Component, IPressHandler
{
    const float BlinkSeconds = 1, CaretWidth = 3;
    const int LongestPaste = 2000;

    /// <summary>The field shows how many letters can still be typed once they are no more than this.</summary>
    const int CountedLetters = 20;

    [Inject] readonly UIStage _stage = null!;
    [Inject] readonly Clipboard _clipboard = null!;

    readonly Label _label, _hint, _lettersLeft;
    readonly Node _view, _line, _caretMark, _selection, _count;
    float _sinceLastKey;
    bool _isAllSelected;

    public InputField(TextStyle style, Colour colour, Edges padding)
    {
        _label = new Label(style) { Colour = colour, Align = Align.Left, FindsDirection = true };
        _hint = new Label(style) { Colour = colour.WithAlpha(.45f), Align = Align.Left };
        _caretMark = new Node("Caret", Place.Left(CaretWidth, style.Size)) { new Image(colour) };
        _selection = new Node("Selection") { new Image(colour.WithAlpha(.3f)) };
        _line = new Node("Text", Place.Left(Place.Hug, style.Size * style.LineHeight)) { _label, _selection, _caretMark };
        _view = new Node("View", Place.Within(padding)) { new Clipping(), _hint, _line };

        var small = style with { Size = style.Size * .6f };
        _lettersLeft = new Label(small) { Colour = colour.WithAlpha(.7f), Align = Align.Right };
        var corner = Place.BottomRight(small.Size * 2, small.Size * small.LineHeight).Inset(padding.Right / 2, 4);
        _count = new Node("LettersLeft", corner) { _lettersLeft };
    }

    /// <summary>The player has changed the text.</summary>
    public event Action<string>? Changed;

    /// <summary>The player has pressed Enter.</summary>
    public event Action<string>? Submitted;

    public bool Interactable { get; set; } = true;
    public int MaxLength { get; set; } = int.MaxValue;

    /// <summary>Returns whether a character may be typed. Null allows all. Control characters are never allowed.</summary>
    public Predicate<char>? Allows { get; set; }

    /// <summary>
    /// Returns whether Escape also goes to the screen, given the current text. For screens on which there is little to do but type.
    /// Otherwise Escape only ends the typing.
    /// </summary>
    public Predicate<string>? PassesEscape { get; set; }

    /// <summary>Whether nothing covers the field, so that a finger could touch it.</summary>
    public bool IsInReach => IsRunning && _stage.TargetAt(Node.Rect.InWindow.Centre) == Node;

    /// <summary>Shown while the field is empty.</summary>
    public string Hint { get => _hint.Text; set => _hint.Text = value; }

    public string Text
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            Caret = value.Length;
            _isAllSelected = false;
        }
    }

    /// <summary>Number of characters before the caret.</summary>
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
        if (_stage.Focus == this) _stage.Focus = null;
    }

    void IPressHandler.OnPointerDown(PointerEvent pointer)
    {
        StartEditing();
        var x = _line.Rect.ToLocal(pointer.Position).X;
        Caret = StringInfo.ParseCombiningCharacters(Text).Append(Text.Length).MinBy(gap => MathF.Abs(_label.OffsetOf(gap) - x));
        _sinceLastKey = 0;
        _isAllSelected = false;
    }

    protected override void OnCreated()
    {
        Node.Add(_view);
        Node.Add(_count);
    }

    protected override void OnUpdate()
    {
        if (!Interactable) StopEditing();
        if (IsEditing && _stage.Filter.Lets(Node)) ReadKeys(Tree.Input);
    }

    protected override void OnLateUpdate()
    {
        _sinceLastKey += Clock.RealDelta;
        _hint.Enabled = Text.Length == 0;
        _count.Active = MaxLength > 2 * CountedLetters && MaxLength - Text.Length <= CountedLetters;
        if (_count.Active) _lettersLeft.Text = $"{MaxLength - Text.Length}";
        _selection.Active = IsEditing && _isAllSelected;
        _caretMark.Active = IsEditing && !_isAllSelected && _sinceLastKey % BlinkSeconds < BlinkSeconds * .6f;

        // A text that is wider than the field slides just far enough to keep the caret visible.
        var (caret, room) = (_label.OffsetOf(Caret), MathF.Max(0, _view.Rect.Size.X - CaretWidth));
        var width = MathF.Max(_label.OffsetOf(0), _label.OffsetOf(Text.Length));
        var hidden = MathF.Min(-_line.Rect.Position.X, MathF.Max(0, width - room));
        _line.Rect.Position = new Vector2(IsEditing ? -Math.Clamp(hidden, caret - room, caret) : 0, 0);
        _caretMark.Rect.Position = new Vector2(caret, 0);
    }

    protected override void OnDisabled() => StopEditing();

    /// <summary>Index after the letter that follows the caret. A letter can consist of several characters.</summary>
    int Next => Caret + StringInfo.GetNextTextElementLength(Text, Caret);

    int Previous => Caret == 0 ? 0 : StringInfo.ParseCombiningCharacters(Text[..Caret])[^1];

    void ReadKeys(InputState input)
    {
        var (text, caret) = (Text, Caret);
        foreach (var stroke in input.Strokes)
        {
            if (stroke.Letter is { } letter) Replace(letter.ToString());
            else if (stroke.Key is not (Key.Enter or Key.KeypadEnter or Key.Escape)) Press(stroke);
            else
            {
                if (Text != text) Changed?.Invoke(Text);
                StopEditing();
                if (stroke.Key != Key.Escape) Submitted?.Invoke(Text);

                // A chat starts editing again at once, for the next message.
                if (!IsEditing) return;
                text = Text;
            }
        }

        if (Caret != caret) _sinceLastKey = 0;
        if (Text != text) Changed?.Invoke(Text);
    }

    void Press(Stroke stroke)
    {
        switch (stroke)
        {
            case { Key: Key.A, WithControl: true }: (_isAllSelected, Caret) = (Text != "", Text.Length); return;
            case { Key: Key.C or Key.X, WithControl: true } when _isAllSelected:
                _clipboard.Text = Text;
                if (stroke.Key == Key.X) Text = "";
                return;
            case { Key: Key.V, WithControl: true } or { Key: Key.Insert, WithShift: true }: Replace(Pasted()); return;
            case { Key: Key.Backspace or Key.Delete } when _isAllSelected: Text = ""; return;
            case { Key: Key.Backspace }: Remove(Previous, Caret); return;
            case { Key: Key.Delete }: Remove(Caret, Next); return;
            case { Key: Key.Left }: Caret = _isAllSelected ? 0 : Previous; break;
            case { Key: Key.Right }: Caret = Next; break;
            case { Key: Key.Home }: Caret = 0; break;
            case { Key: Key.End }: Caret = Text.Length; break;
            default: return;
        }

        _isAllSelected = false;
    }

    /// <summary>Inserts letters at the caret or in place of the selected text, except those that aren't allowed.</summary>
    void Replace(ReadOnlySpan<char> letters)
    {
        if (_isAllSelected) Text = "";
        foreach (var letter in letters.EnumerateRunes()) Insert(letter.ToString());
    }

    /// <summary>Returns the clipboard's text as one line of at most `LongestPaste` characters.</summary>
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
