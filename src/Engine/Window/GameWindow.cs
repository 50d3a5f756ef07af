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

    /// <summary>Whether pictures wait for the screen. Measuring and shooting turn it off.</summary>
    public bool Paced { get; init; } = true;
}

/// <summary>The one native window, with its graphics context, keyboard and mouse.</summary>
public sealed class GameWindow : IDisposable
{
    const int FirstKeypadKey = 320;

    static readonly Key[] Keys = Enum.GetValues<Key>();

    readonly bool[] _wasDown = new bool[(int)Keys.Max() + 1];

    /// <summary>Mouse buttons that were down when the window lost the keyboard. That they are let go means nothing any more.</summary>
    readonly bool[] _isCutOff = new bool[(int)Key.MouseMiddle + 1];

    /// <summary>0 is as fast as can be.</summary>
    readonly int _ownPace;

    /// <summary>Where the window stood before it filled the screen.</summary>
    Rectangle _windowed;

    /// <summary>Where there can be no window, this says why and ends the program.</summary>
    public GameWindow(WindowOptions options)
    {
        WindowLibrary.Open(options);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(320, 240);

        // For drivers that ignore the wish to wait for the screen. A little above its rate, so that the two don't beat.
        if (options.Paced) _ownPace = Math.Max(60, ScreenRate) + 2;
        KeepPace(null);
    }

    public int Width => Math.Max(1, Raylib.GetRenderWidth());
    public int Height => Math.Max(1, Raylib.GetRenderHeight());

    /// <summary>Pictures a second of the screen that the window is on; 0 if that doesn't say.</summary>
    public int ScreenRate => Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());

    public bool IsMinimized => Raylib.IsWindowMinimized();

    /// <summary>Since the last picture. The library forgets it with the next.</summary>
    public bool CloseRequested => Raylib.WindowShouldClose();

    /// <summary>Pictures a second at most. Without a number, the window's own pace.</summary>
    public void KeepPace(int? picturesASecond) => Raylib.SetTargetFPS(picturesASecond ?? _ownPace);

    /// <summary>`paint` draws the icon into a square with sides of that length. On any thread.</summary>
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

    /// <summary>Takes what `PaintIcon` has painted.</summary>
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

        // The queue also holds the taps that were over before this picture began. Letters have one of their own: each goes with its key.
        for (int code; (code = Raylib.GetKeyPressed()) != 0;)
        {
            if (code < _wasDown.Length)
            {
                // One that still counts as down was let go and pressed again within this picture.
                Change(input, (Key)code, down: false);
                Change(input, (Key)code, down: true);
            }

            // With Control a key makes no letter, and the next one belongs to another key.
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

        // Of keys that are held, and of those that take several to make a letter.
        while (TypeNextLetter(input)) { }
    }

    /// <summary>The library lets go of all keys when the window loses the keyboard, as if the player had.</summary>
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

    /// <summary>The window appears only with its first picture, which takes most of a second to make: until then it would stand empty.</summary>
    internal void Present()
    {
        if (Raylib.IsWindowHidden())
        {
            Rlgl.DrawRenderBatchActive();
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        }

        Raylib.EndDrawing();
    }

    /// <summary>What has been drawn of this picture so far, as a PNG.</summary>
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
    /// The library only tells how the mouse buttons stand now, so a tap, down and up within one picture, would be lost. But it also takes
    /// each button for a finger on the screen, which it lifts when the button is let go. So we lay a finger on every button that is up:
    /// if the library has lifted it, there was a tap.
    /// </summary>
    void TakeMouseButton(InputState input, Key key, bool isInterrupted)
    {
        var button = (MouseButton)key;
        var isDown = _wasDown[(int)key];
        if (Raylib.IsMouseButtonReleased(button))
        {
            // When the window loses the keyboard the library lets go of the button, and later so does the player. Neither is a tap.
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

    /// <summary>The library would switch the monitor to the window's size, so the window takes the monitor's first.</summary>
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

        // By its size, it may have looked as if it stood on the next one.
        Raylib.SetWindowMonitor(monitor);
    }
}
