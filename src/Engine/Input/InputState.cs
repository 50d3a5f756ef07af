using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine;

/// Pointer and keys as they stand in this picture. The window, or a test, feeds it; what is fed shows in the next step.
public sealed class InputState
{
    [Flags]
    enum KeyState : byte { Down = 1, Pressed = 2, Released = 4, Repeated = 8 }

    readonly KeyState[] _keys = new KeyState[(int)Key.RightAlt + 1];
    readonly List<(Key Key, KeyState Change, Vector2 Pointer)> _changes = [];
    List<char> _typed = [], _nextTyped = [];
    Vector2 _nextPointer;
    float _nextWheel;

    /// In pixels from the top left.
    public Vector2 Pointer { get; private set; }

    /// The keyboard is this window's. Without a window it always is.
    public bool HasFocus { get; set; } = true;

    /// Notches, positive away from the player.
    public float Wheel { get; private set; }

    public ReadOnlySpan<char> Typed => CollectionsMarshal.AsSpan(_typed);

    /// Any key or button is down or has just come up, or the wheel turns.
    public bool IsInUse => Wheel != 0 || MemoryMarshal.AsBytes(_keys.AsSpan()).ContainsAnyExcept((byte)0);

    public bool IsControlDown => IsDown(Key.LeftControl) || IsDown(Key.RightControl);

    public bool IsShiftDown => IsDown(Key.LeftShift) || IsDown(Key.RightShift);

    public bool IsDown(Key key) => Has(key, KeyState.Down);

    public bool WasPressed(Key key) => Has(key, KeyState.Pressed);

    public bool WasReleased(Key key) => Has(key, KeyState.Released);

    /// Pressed, or held until the keyboard repeats it.
    public bool WasRepeated(Key key) => Has(key, KeyState.Pressed | KeyState.Repeated);

    public void MovePointer(Vector2 position) => _nextPointer = position;

    public void Press(Key key) => _changes.Add((key, KeyState.Pressed, _nextPointer));

    public void Release(Key key) => _changes.Add((key, KeyState.Released, _nextPointer));

    public void Repeat(Key key) => _changes.Add((key, KeyState.Repeated, _nextPointer));

    public void Scroll(float notches) => _nextWheel += notches;

    public void Type(ReadOnlySpan<char> text) => _nextTyped.AddRange(text);

    internal void Advance()
    {
        foreach (ref var state in _keys.AsSpan()) state &= KeyState.Down;
        Pointer = _nextPointer;
        Wheel = _nextWheel;
        _nextWheel = 0;
        (_typed, _nextTyped) = (_nextTyped, _typed);
        _nextTyped.Clear();

        // A key goes down or up once in a picture; what follows waits, so that no quick tap is lost.
        var taken = 0;
        for (; taken < _changes.Count; taken++)
        {
            var (key, change, pointer) = _changes[taken];
            if (change != KeyState.Repeated && Has(key, KeyState.Pressed | KeyState.Released)) break;

            if (change == KeyState.Repeated) _keys[(int)key] |= change;
            else if (IsDown(key) != (change == KeyState.Pressed)) _keys[(int)key] = IsDown(key) ? change : change | KeyState.Down;
            if (key <= Key.MouseMiddle) Pointer = pointer;
        }
        _changes.RemoveRange(0, taken);
    }

    bool Has(Key key, KeyState state) => (_keys[(int)key] & state) != 0;
}
