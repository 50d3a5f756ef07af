using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Gorvash.Engine;

public sealed record WindowOptions
{
    public string Title { get; init; } = "";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;

    /// Whether pictures wait for the screen. Measuring and shooting turn it off.
    public bool Paced { get; init; } = true;
}

public sealed class WindowException(string message) : Exception(message);

/// The one native window, with its graphics context, keyboard and mouse.
public sealed class GameWindow : IDisposable
{
    static readonly Key[] Keys = Enum.GetValues<Key>();

    readonly bool[] _wasDown = new bool[(int)Keys.Max() + 1];
    bool _hasMovedSincePress;

    public GameWindow(WindowOptions options)
    {
        // The window library does not survive a failed start, so the usual cause is caught beforehand.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            throw new WindowException(
                "There is no screen to open a window on: DISPLAY is not set. Start from a desktop, or under xvfb-run.");

        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);

        // Unless it always runs, the library stops the program while the window is minimised: it could not even be closed.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | (options.Paced ? ConfigFlags.VSyncHint : 0));
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady()) throw new WindowException("The window could not be opened. It needs a driver with OpenGL 3.3.");

        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(320, 240);

        // For drivers that ignore the wish to wait for the screen. A little above its rate, so that the two don't beat.
        if (options.Paced) Raylib.SetTargetFPS(Math.Max(60, Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor())) + 2);
    }

    public int Width => Math.Max(1, Raylib.GetRenderWidth());
    public int Height => Math.Max(1, Raylib.GetRenderHeight());
    public bool IsMinimized => Raylib.IsWindowMinimized();
    public bool CloseRequested => Raylib.WindowShouldClose();

    public void Dispose() => Raylib.CloseWindow();

    internal void Feed(InputState input)
    {
        var pixelsPerPoint = (float)Width / Math.Max(1, Raylib.GetScreenWidth());
        input.MovePointer(Raylib.GetMousePosition() * new Vector2(pixelsPerPoint));
        input.Scroll(Raylib.GetMouseWheelMove());

        // The queue also holds the taps that were over before this picture began.
        for (int code; (code = Raylib.GetKeyPressed()) != 0;)
            if (code < _wasDown.Length) Change(input, (Key)code, down: true);

        if (MissedATap()) Change(input, Key.MouseLeft, down: true);
        foreach (var key in Keys)
        {
            var isMouse = key <= Key.MouseMiddle;
            Change(input, key, isMouse ? Raylib.IsMouseButtonDown((MouseButton)key) : Raylib.IsKeyDown((KeyboardKey)key));
            if (!isMouse && Raylib.IsKeyPressedRepeat((KeyboardKey)key)) input.Repeat(key);
        }

        Span<char> letter = stackalloc char[2];
        for (int code; (code = Raylib.GetCharPressed()) != 0;)
            if (Rune.TryCreate(code, out var rune)) input.Type(letter[..rune.EncodeToUtf16(letter)]);
    }

    /// What has been drawn of this picture so far, as a PNG.
    internal void Capture(string path)
    {
        Rlgl.DrawRenderBatchActive();
        var image = Raylib.LoadImageFromScreen();
        try
        {
            var info = new SkiaSharp.SKImageInfo(image.Width, image.Height, SkiaSharp.SKColorType.Rgba8888, SkiaSharp.SKAlphaType.Opaque);
            using var pixels = new SkiaSharp.SKPixmap(info, PixelsOf(image));
            using var png = pixels.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100)!;
            File.WriteAllBytes(path, png.AsSpan());
        }
        finally
        {
            Raylib.UnloadImage(image);
        }
    }

    /// The library tells only how the mouse buttons stand now, so a touchpad's tap, down and up within one picture, would be lost.
    /// Its gesture tracker does see it: every press sets the drag back to zero, and every movement takes it away from there.
    bool MissedATap()
    {
        var hadMoved = _hasMovedSincePress;
        _hasMovedSincePress = Raylib.GetGestureDragVector() != Vector2.Zero;
        for (var button = MouseButton.Left; button <= MouseButton.Middle; button++)
            if (Raylib.IsMouseButtonDown(button) || Raylib.IsMouseButtonReleased(button)) return false;
        return hadMoved && !_hasMovedSincePress;
    }

    static unsafe nint PixelsOf(Raylib_cs.Image image) => (nint)image.Data;

    void Change(InputState input, Key key, bool down)
    {
        if (_wasDown[(int)key] == down) return;
        _wasDown[(int)key] = down;
        if (down) input.Press(key);
        else input.Release(key);
    }
}
