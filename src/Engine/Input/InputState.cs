using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Gorvash.Engine;

/// <summary>
/// A typed letter or, if `Letter` is null, a key that was pressed or repeated.
/// While Control is down, `Key` is the letter on the player's key, and not the place of the key.
/// </summary>
public readonly record struct Stroke(Key Key, Rune? Letter, bool WithControl, bool WithShift);

/// <summary>The pointer and keys in the current step. The window or a test feeds it, and the next step sees the changes.</summary>
public sealed class InputState
{
    [Flags]
    enum KeyState : byte { Down = 1, Pressed = 2, Released = 4, Repeated = 8 }

    /// <summary>What key handlers get while they may not have the keys: all count as up, but the player released none.</summary>
    internal static readonly InputState TakenAway = new() { WasInterrupted = true };

    readonly KeyState[] _keys = new KeyState[(int)Key.RightAlt + 1];
    readonly List<Change> _changes = [];
    readonly List<Stroke> _strokes = [];
    Vector2 _nextPointer;
    float _nextWheel;
    bool _isInterrupted;

    /// <summary>Position of the pointer, in window pixels from the top left.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>Whether the window has the keyboard focus. Always true without a window.</summary>
    public bool HasFocus { get; set; } = true;

    /// <summary>
    /// Whether the keys have just been taken away, as when the window loses the keyboard focus. All keys and buttons count as up then,
    /// but the player didn't release them, so nothing that was held may click or fire.
    /// </summary>
    public bool WasInterrupted { get; private set; }

    /// <summary>How far the mouse wheel has turned, in notches. Positive is away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>What was typed since the last picture, letters and keys in their order.</summary>
    public ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(_strokes);

    /// <summary>
    /// Whether the player types into a field. Then all keys pressed since the last step arrive in one step:
    /// on a slow machine, letters are typed faster than pictures are drawn.
    /// </summary>
    public bool IsWriting { get; set; }

    public Keyboard Keyboard { get; } = new();

    /// <summary>Any key or button is down or has just come up, or the wheel turns.</summary>
    public bool IsInUse => Wheel != 0 || MemoryMarshal.AsBytes(_keys.AsSpan()).ContainsAnyExcept((byte)0);

    public bool IsControlDown => IsDown(Key.LeftControl) || IsDown(Key.RightControl);

    public bool IsShiftDown => IsDown(Key.LeftShift) || IsDown(Key.RightShift);

    public bool IsDown(Key key) => Has(key, KeyState.Down);

    public bool WasPressed(Key key) => Has(key, KeyState.Pressed);

    public bool WasReleased(Key key) => Has(key, KeyState.Released);

    public void MovePointer(Vector2 position) => _nextPointer = position;

    public void Press(Key key) => _changes.Add(new(key, KeyState.Pressed, _nextPointer));

    public void Release(Key key) => _changes.Add(new(key, KeyState.Released, _nextPointer));

    public void Repeat(Key key) => _changes.Add(new(key, KeyState.Repeated, _nextPointer));

    /// <summary>Call this when the window has lost the keyboard focus. Releases all keys and buttons in the next step.</summary>
    public void Interrupt()
    {
        _changes.Clear();
        _isInterrupted = true;
    }

    public void Scroll(float notches) => _nextWheel += notches;

    public void Type(ReadOnlySpan<char> text)
    {
        foreach (var letter in text.EnumerateRunes()) _changes.Add(new(default, default, _nextPointer, letter));
    }

    /// <summary>Makes `WasPressed` return false for the key for the rest of this step.</summary>
    internal void Swallow(Key key) => _keys[(int)key] &= ~KeyState.Pressed;

    internal void Advance()
    {
        foreach (ref var state in _keys.AsSpan()) state &= KeyState.Down;
        Pointer = _nextPointer;
        Wheel = _nextWheel;
        _nextWheel = 0;
        _strokes.Clear();
        (WasInterrupted, _isInterrupted) = (_isInterrupted, false);
        if (WasInterrupted) Array.Clear(_keys);

        var taken = 0;
        while (taken < _changes.Count && !HasToWait(_changes[taken])) Apply(_changes[taken++]);
        _changes.RemoveRange(0, taken);
    }

    /// <summary>Whether a change is left for the next step. A key goes down or up once in a step, so that no quick tap is lost.</summary>
    bool HasToWait(Change change) =>
        change is { Letter: null, State: not KeyState.Repeated }
        && Has(change.Key, KeyState.Pressed | KeyState.Released)
        && (!IsWriting || change.Key <= Key.MouseMiddle);

    void Apply(Change change)
    {
        var (key, state, pointer, letter) = change;
        if (state != KeyState.Released) _strokes.Add(new(IsControlDown ? Keyboard.ByLetter(key) : key, letter, IsControlDown, IsShiftDown));
        if (letter is not null) return;

        if (state == KeyState.Repeated) _keys[(int)key] |= state;
        else if (IsDown(key) != (state == KeyState.Pressed)) _keys[(int)key] = (_keys[(int)key] ^ KeyState.Down) | state;
        if (key <= Key.MouseMiddle) Pointer = pointer;
    }

    bool Has(Key key, KeyState state) => (_keys[(int)key] & state) != 0;

    readonly record struct Change(Key Key, KeyState State, Vector2 Pointer, Rune? Letter = null);
}
