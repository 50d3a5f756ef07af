using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine;

/// <summary>Asks the desktop what the keys type. Where it can't be asked, as on macOS, nothing is known.</summary>
sealed class KeyboardLayout
{
    /// <summary>The player may switch to another one at any time.</summary>
    static readonly TimeSpan LongestMemory = TimeSpan.FromSeconds(1L);

    /// <summary>By row, with the number of the first key: those of a PC's keyboard, which Windows and Linux share.</summary>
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
                if (charOf(first + index) is >= FirstVisible and <= LastLatin and var letter) letters[key] = char.ToUpperInvariant((char)letter);

        // A keyboard of another script types a few Latin signs too, but what it bears beside its own letters is English.
        return letters.ContainsValue('A') ? letters : [];
    }

    static uint CharOnWindows(int scanCode)
    {
        const uint ScanCodeToKey = 1, KeyToChar = 2, IsDead = 0x8000_0000;

        return MapVirtualKeyW(MapVirtualKeyW((uint)scanCode, ScanCodeToKey), KeyToChar) & ~IsDead;
    }

    /// <summary>A connection of our own is the only one that surely knows the newest layout.</summary>
    static Dictionary<Key, char> ReadFromX()
    {
        const uint UsualKeyboard = 0x100;
        const int OffsetInX = 8;

        var display = XOpenDisplay(0);
        if (display == 0) return [];

        try
        {
            // What X calls a keysym is the letter's own number, for all that are Latin.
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

    /// <summary>Of which only the beginning matters here.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 32)]
    struct XkbState
    {
        public byte Group;
    }
}
