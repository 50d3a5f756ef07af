using System.Numerics;
using System.Text;
using Raylib_cs;
using SkiaSharp;

namespace Gorvash.Engine;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// <summary>Whether each picture waits for the screen. Turned off for measuring and for pictures that are written to a file.</summary>
    public bool Paced { get; init; } = true;
}

/// <summary>The one native window, with its graphics context, keyboard and mouse.</summary>
public sealed class GameWindow : IDisposable
{
    const int FirstKeypadKey = 320;

    static readonly Key[] Keys = Enum.GetValues<Key>();

    readonly bool[] _wasDown = new bool[(int)Keys.Max() + 1];

    /// <summary>For each mouse button, whether it was down when the window lost the keyboard focus. Its release is then ignored.</summary>
    readonly bool[] _isCutOff = new bool[(int)Key.MouseMiddle + 1];

    /// <summary>Maximum number of pictures per second while the tree sets none. 0 is unlimited.</summary>
    readonly int _ownPace;

    /// <summary>Where the window stood before it filled the screen.</summary>
    Rectangle _windowed;

    /// <summary>Opens the window. If that isn't possible, prints the reason and ends the program.</summary>
    public GameWindow(WindowOptions options)
    {
        WindowLibrary.Open(options);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(320, 240);

        // For drivers that ignore VSync. A little above the screen's rate, so that the two limits don't interfere.
        if (options.Paced) _ownPace = Math.Max(60, ScreenRate) + 2;
        KeepPace(null);
    }

    public int Width => Math.Max(1, Raylib.GetRenderWidth());
    public int Height => Math.Max(1, Raylib.GetRenderHeight());

    /// <summary>Pictures per second of the screen that the window is on, or 0 if unknown.</summary>
    public int ScreenRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());

    public bool IsMinimized => Raylib.IsWindowMinimized();

    /// <summary>Whether the player has closed the window since the last picture. The library resets it with the next one.</summary>
    public bool CloseRequested => Raylib.WindowShouldClose();

    /// <summary>Limits the pictures per second. Null restores the window's own limit.</summary>
    public void KeepPace(int? picturesASecond) => Raylib.SetTargetFPS(picturesASecond ?? _ownPace);

    /// <summary>Paints the window's icon, on any thread. `paint` draws into a square with sides of length `side`.</summary>
    public static SKBitmap PaintIcon(float side, Action<SKCanvas> paint)
    {
        const int Pixels = 128;

        var icon = new SKBitmap(Pixels, Pixels, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(icon);
        canvas.Clear();
        canvas.Scale(Pixels / side);
        paint(canvas);
        return icon;
    }

    /// <summary>Sets the window's icon to one from `PaintIcon`, and disposes it.</summary>
    public unsafe void SetIcon(SKBitmap icon)
    {
        using (icon)
            Raylib.SetWindowIcon(new Image
            {
                Data = (void*)icon.GetPixels(),
                Width = icon.Width,
                Height = icon.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            });
    }

    public void Dispose() => Raylib.CloseWindow();

    internal void Feed(InputState input)
    {
        var isInterrupted = LosesFocus(input);
        var pixelsPerPoint = (float)Width / Math.Max(1, Raylib.GetScreenWidth());
        input.MovePointer(Raylib.GetMousePosition() * new Vector2(pixelsPerPoint));
        input.Scroll(Raylib.GetMouseWheelMove());

        // This queue also has keys that are released again already. Typed letters have their own queue, and each is taken with its key.
        for (int code; (code = Raylib.GetKeyPressed()) != 0;)
        {
            if (code < _wasDown.Length)
            {
                // A key that still counts as down was released and pressed again since the last picture.
                Change(input, (Key)code, down: false);
                Change(input, (Key)code, down: true);
            }

            // With Control, a key types no letter. The next letter in the queue belongs to another key.
            if (_wasDown[(int)Key.LeftControl] || _wasDown[(int)Key.RightControl]) continue;
            if (code is < (int)Key.Escape or >= FirstKeypadKey and < (int)Key.KeypadEnter) TypeNextLetter(input);
        }

        foreach (var key in Keys)
        {
            if (key <= Key.MouseMiddle)
            {
                TakeMouseButton(input, key, isInterrupted);
                continue;
            }

            Change(input, key, Raylib.IsKeyDown((KeyboardKey)key));
            if (Raylib.IsKeyPressedRepeat((KeyboardKey)key)) input.Repeat(key);
        }

        // What is left comes from keys that are held down, and from letters that take several keys.
        while (TypeNextLetter(input)) { }
    }

    /// <summary>
    /// Returns whether the window has just lost the keyboard focus, and tells `input`.
    /// The library then releases all keys, which must not look as if the player had done it.
    /// </summary>
    bool LosesFocus(InputState input)
    {
        var hadFocus = input.HasFocus;
        input.HasFocus = Raylib.IsWindowFocused();
        if (input.HasFocus || !hadFocus) return false;

        input.Interrupt();
        Array.Copy(_wasDown, _isCutOff, _isCutOff.Length);
        Array.Clear(_wasDown);
        return true;
    }

    /// <summary>
    /// Shows the picture. The window is hidden until the first one, which takes most of a second:
    /// it would be empty until then.
    /// </summary>
    internal void Present()
    {
        if (Raylib.IsWindowHidden())
        {
            Rlgl.DrawRenderBatchActive();
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        }

        Raylib.EndDrawing();
    }

    /// <summary>Writes what has been drawn of this picture so far as a PNG.</summary>
    internal void Capture(string path)
    {
        Rlgl.DrawRenderBatchActive();
        var image = Raylib.LoadImageFromScreen();
        try
        {
            var info = new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
            using var pixels = new SKPixmap(info, PixelsOf(image));
            using var png = pixels.Encode(SKEncodedImageFormat.Png, 100)!;
            File.WriteAllBytes(path, png.AsSpan());
        }
        finally
        {
            Raylib.UnloadImage(image);
        }
    }

    /// <summary>
    /// Reads a mouse button. The library only tells whether it is down now, so a tap between two pictures would be lost.
    /// But it also keeps a touch for each button, and ends that when the button is released.
    /// So we start a touch for each button that is up. If the library has ended it, there was a tap.
    /// </summary>
    void TakeMouseButton(InputState input, Key key, bool isInterrupted)
    {
        var button = (MouseButton)key;
        var isDown = _wasDown[(int)key];
        if (Raylib.IsMouseButtonReleased(button))
        {
            // When the window loses the focus, the library releases the button at once, and the player does so later. Neither is a tap.
            if (!_isCutOff[(int)key]) Change(input, key, down: true);
            else if (!isInterrupted) _isCutOff[(int)key] = false;
            isDown = false;
        }
        else if (Raylib.IsMouseButtonPressed(button)) isDown = true;

        Change(input, key, isDown);
        if (!isDown) Touch(button);
    }

    static unsafe void Touch(MouseButton button)
    {
        const uint TouchDown = 15;

        var touch = new AutomationEvent { Type = TouchDown };
        touch.Params[0] = (int)button;
        Raylib.PlayAutomationEvent(touch);
    }

    static bool TypeNextLetter(InputState input)
    {
        var code = Raylib.GetCharPressed();
        Span<char> letter = stackalloc char[2];
        if (Rune.TryCreate(code, out var rune) && code != 0) input.Type(letter[..rune.EncodeToUtf16(letter)]);
        return code != 0;
    }

    static unsafe nint PixelsOf(Raylib_cs.Image image) => (nint)image.Data;

    void Change(InputState input, Key key, bool down)
    {
        if (_wasDown[(int)key] == down) return;
        _wasDown[(int)key] = down;
        if (!down) input.Release(key);
        else if (AsksForFullScreen(key)) SwitchFullScreen();
        else input.Press(key);
    }

    bool AsksForFullScreen(Key key) =>
        key == Key.F11 || (key is Key.Enter or Key.KeypadEnter && (_wasDown[(int)Key.LeftAlt] || _wasDown[(int)Key.RightAlt]));

    /// <summary>
    /// Fills the screen, or goes back to a window.
    /// The library would set the monitor to the window's resolution, so the window is given the monitor's size first.
    /// </summary>
    void SwitchFullScreen()
    {
        if (Raylib.IsWindowFullscreen())
        {
            Raylib.ToggleFullscreen();
            Raylib.SetWindowSize((int)_windowed.Width, (int)_windowed.Height);
            Raylib.SetWindowPosition((int)_windowed.X, (int)_windowed.Y);
            return;
        }

        var monitor = Raylib.GetCurrentMonitor();
        _windowed = new Rectangle(Raylib.GetWindowPosition(), Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.SetWindowSize(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        Raylib.ToggleFullscreen();

        // Because of its new size, the window may have counted as being on the next monitor.
        Raylib.SetWindowMonitor(monitor);
    }
}
