using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Gorvash.Engine;

/// <summary>A letter that was typed, or else a key that went down or was repeated. With Control the key goes by its letter, and not by its place.</summary>
public readonly record struct Stroke(Key Key, Rune? Letter, bool WithControl, bool WithShift);

/// <summary>Pointer and keys as they stand in this picture. The window, or a test, feeds it; what is fed shows in the next step.</summary>
public sealed class InputState
{
    [Flags]
    enum KeyState : byte { Down = 1, Pressed = 2, Released = 4, Repeated = 8 }

    readonly KeyState[] _keys = new KeyState[(int)Key.RightAlt + 1];
    readonly List<Change> _changes = [];
    readonly List<Stroke> _strokes = [];
    Vector2 _nextPointer;
    float _nextWheel;
    bool _isInterrupted;

    /// <summary>In pixels from the top left.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The keyboard is this window's. Without a window it always is.</summary>
    public bool HasFocus { get; set; } = true;

    /// <summary>The window has just lost the keyboard, and with it whatever was held. The player didn't let go of that, so it clicks and fires nothing.</summary>
    public bool WasInterrupted { get; private set; }

    /// <summary>Notches, positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>What was typed since the last picture, letters and keys in their order.</summary>
    public ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(_strokes);

    /// <summary>The keyboard belongs to a text, which wants all of it at once: on a slow machine, letters come faster than pictures.</summary>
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

    /// <summary>The window has lost the keyboard.</summary>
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

    /// <summary>For the rest of this picture, nobody hears that the key was pressed.</summary>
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

    /// <summary>A key goes down or up once in a picture; what follows waits, so that no quick tap is lost.</summary>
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
