using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine;

/// Pointer and keys as they stand in this picture. The window, or a test, feeds it; what is fed shows in the next step.
public sealed class InputState
{
    [Flags]
    enum KeyState : byte { Down = 1, Pressed = 2, Released = 4, Repeated = 8 }

    readonly KeyState[] keys = new KeyState[(int)Key.RightAlt + 1];
    readonly List<(Key Key, KeyState Change, Vector2 Pointer)> changes = [];
    List<char> typed = [], nextTyped = [];
    Vector2 nextPointer;
    float nextWheel;

    /// In pixels from the top left.
    public Vector2 Pointer { get; private set; }

    /// Notches, positive away from the player.
    public float Wheel { get; private set; }

    public ReadOnlySpan<char> Typed => CollectionsMarshal.AsSpan(typed);

    /// Any key or button is down or has just come up, or the wheel turns.
    public bool IsInUse => Wheel != 0 || MemoryMarshal.AsBytes(keys.AsSpan()).ContainsAnyExcept((byte)0);

    public bool IsDown(Key key) => Has(key, KeyState.Down);

    public bool WasPressed(Key key) => Has(key, KeyState.Pressed);

    public bool WasReleased(Key key) => Has(key, KeyState.Released);

    /// Pressed, or held until the keyboard repeats it.
    public bool WasRepeated(Key key) => Has(key, KeyState.Pressed | KeyState.Repeated);

    public void MovePointer(Vector2 position) => nextPointer = position;

    public void Press(Key key) => changes.Add((key, KeyState.Pressed, nextPointer));

    public void Release(Key key) => changes.Add((key, KeyState.Released, nextPointer));

    public void Repeat(Key key) => changes.Add((key, KeyState.Repeated, nextPointer));

    public void Scroll(float notches) => nextWheel += notches;

    public void Type(ReadOnlySpan<char> text) => nextTyped.AddRange(text);

    internal void Advance()
    {
        foreach (ref var state in keys.AsSpan()) state &= KeyState.Down;
        (Pointer, Wheel, nextWheel) = (nextPointer, nextWheel, 0);
        (typed, nextTyped) = (nextTyped, typed);
        nextTyped.Clear();

        // A key goes down or up once in a picture; what follows waits, so that no quick tap is lost.
        var taken = 0;
        for (; taken < changes.Count; taken++)
        {
            var (key, change, pointer) = changes[taken];
            if (change != KeyState.Repeated && Has(key, KeyState.Pressed | KeyState.Released)) break;

            if (change == KeyState.Repeated) keys[(int)key] |= change;
            else if (IsDown(key) != (change == KeyState.Pressed)) keys[(int)key] = IsDown(key) ? change : change | KeyState.Down;
            if (key <= Key.MouseMiddle) Pointer = pointer;
        }
        changes.RemoveRange(0, taken);
    }

    bool Has(Key key, KeyState state) => (keys[(int)key] & state) != 0;
}
