using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine;

/// <summary>Asks the desktop which letter each key types. Where that isn't possible, as on macOS, every letter is null.</summary>
sealed class KeyboardLayout
{
    /// <summary>How long the letters are kept before they are read again, since the player may switch to another layout.</summary>
    static readonly TimeSpan LongestMemory = TimeSpan.FromSeconds(1L);

    /// <summary>The rows of a PC's keyboard, each with the scan code of its first key. Windows and Linux use the same codes.</summary>
    static readonly (int FirstScanCode, Key[] Keys)[] Rows =
    [
        (12, [Key.Minus, Key.Equal]),
        (16, [Key.Q, Key.W, Key.E, Key.R, Key.T, Key.Y, Key.U, Key.I, Key.O, Key.P, Key.LeftBracket, Key.RightBracket]),
        (30, [Key.A, Key.S, Key.D, Key.F, Key.G, Key.H, Key.J, Key.K, Key.L, Key.Semicolon, Key.Apostrophe, Key.Grave]),
        (43, [Key.Backslash, Key.Z, Key.X, Key.C, Key.V, Key.B, Key.N, Key.M, Key.Comma, Key.Period, Key.Slash]),
    ];

    Dictionary<Key, char>? _letters;
    long _readAt;

    public char? LetterOf(Key key)
    {
        if (_letters is null || Stopwatch.GetElapsedTime(_readAt) > LongestMemory) (_letters, _readAt) = (Read(), Stopwatch.GetTimestamp());
        return _letters.TryGetValue(key, out var letter) ? letter : null;
    }

    static Dictionary<Key, char> Read() =>
        OperatingSystem.IsLinux() ? ReadFromX()
        : OperatingSystem.IsWindows() ? ReadWith(CharOnWindows)
        : [];

    static Dictionary<Key, char> ReadWith(Func<int, uint> charOf)
    {
        const uint FirstVisible = '!', LastLatin = 0xFF;

        var letters = new Dictionary<Key, char>();
        foreach (var (first, keys) in Rows)
            foreach (var (index, key) in keys.Index())
                if (charOf(first + index) is >= FirstVisible and <= LastLatin and var letter)
                    letters[key] = char.ToUpperInvariant((char)letter);

        // Layouts for other scripts also type a few Latin signs, but no A. On such keyboards, the Latin letters are the English ones,
        // which `Keyboard` uses by default.
        return letters.ContainsValue('A') ? letters : [];
    }

    static uint CharOnWindows(int scanCode)
    {
        const uint ScanCodeToKey = 1, KeyToChar = 2, IsDead = 0x8000_0000;

        return MapVirtualKeyW(MapVirtualKeyW((uint)scanCode, ScanCodeToKey), KeyToChar) & ~IsDead;
    }

    /// <summary>Reads the letters from the X server, on a new connection: an older one may not know the current layout.</summary>
    static Dictionary<Key, char> ReadFromX()
    {
        const uint UsualKeyboard = 0x100;
        const int OffsetInX = 8;

        var display = XOpenDisplay(0);
        if (display == 0) return [];

        try
        {
            // For Latin letters, X's keysym is the same number as the character.
            XkbGetState(display, UsualKeyboard, out var state);
            return ReadWith(scanCode => (uint)XkbKeycodeToKeysym(display, (byte)(scanCode + OffsetInX), state.Group, level: 0));
        }
        finally
        {
            XCloseDisplay(display);
        }
    }

    [DllImport("user32")]
    static extern uint MapVirtualKeyW(uint code, uint mapType);

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XCloseDisplay(nint display);

    [DllImport("libX11.so.6")]
    static extern int XkbGetState(nint display, uint device, out XkbState state);

    [DllImport("libX11.so.6")]
    static extern nuint XkbKeycodeToKeysym(nint display, byte keycode, int group, int level);

    /// <summary>X's record of the keyboard's state. Only its first field is needed here.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 32)]
    struct XkbState
    {
        public byte Group;
    }
}
