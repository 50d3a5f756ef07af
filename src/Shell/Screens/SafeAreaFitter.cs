using System.Numerics;
using static Gorvash.Shell.ScreenOrientation;

namespace Gorvash.Shell;

enum ScreenOrientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight }

/// <summary>`SafeArea` is in shares of the screen, from its lower left corner.</summary>
sealed record OrientationData(ScreenOrientation Orientation, Box SafeArea);

/// <summary>A simulated phone to try a layout on. In an orientation without data, the whole screen is safe.</summary>
sealed record SimulatedDeviceData(string DeviceName, OrientationData[] OrientationData, string Notes = "")
{
    public Box SafeAreaIn(ScreenOrientation orientation) =>
        Array.Find(OrientationData, data => data.Orientation == orientation)?.SafeArea ?? new Box(Vector2.Zero, Vector2.One);
}

/// <summary>The safe area and the orientation of the screen. A window has no notch and isn't turned, unless it simulates a phone.</summary>
sealed class DeviceScreen : TreeService
{
    public SimulatedDeviceData? Simulated { get; set; }

    public ScreenOrientation Orientation { get; set; } = ScreenOrientation.LandscapeLeft;

    /// <summary>In pixels.</summary>
    public Box SafeArea => Simulated?.SafeAreaIn(Orientation) is { } share
        ? new Box(share.Min * Tree.ScreenSize, share.Max * Tree.ScreenSize)
        : new Box(Vector2.Zero, Tree.ScreenSize);
}

/// <summary>Keeps its node, whose parent fills the window, clear of notches and bars.</summary>
sealed class SafeAreaFitter : Component
{
    [Inject] readonly DeviceScreen _screen = null!;

    Circumstances _last;

    /// <summary>The edge across from the notch gets the same inset.</summary>
    public bool EnsureNotchSymmetry { get; set; }

    public bool IgnoreVerticalSafeArea { get; init; }

    /// <summary>A further margin in pixels: x at both sides, y above and below.</summary>
    public Vector2 Offset { get; set; }

    public Label? DebugLabel { get; init; }

    Circumstances Now
    {
        get
        {
            var safe = _screen.SafeArea;
            if (IgnoreVerticalSafeArea) safe = new Box(safe.Min.X, 0, safe.Max.X, Tree.ScreenSize.Y);
            return new Circumstances(_screen.Orientation, Tree.ScreenSize, safe, Offset, EnsureNotchSymmetry);
        }
    }

    protected override void OnFirstFrame() => FitToSafeArea();

    protected override void OnUpdate()
    {
        if (Now == _last) return;

        Log.Info("#SAFE AREA# Safe area changed");
        FitToSafeArea();
    }

    void FitToSafeArea()
    {
        var (orientation, size, safe, _, _) = _last = Now;
        Log.Info($"#SAFE AREA# Full screen rect is {Vector2.Zero} {size}\nSafe area rect is {safe.Min} {safe.Size}");

        var (min, max) = safe;
        if (EnsureNotchSymmetry)
        {
            if (orientation == Portrait) min.Y = size.Y - max.Y;
            if (orientation == PortraitUpsideDown) max.Y = size.Y - min.Y;
            if (orientation == LandscapeLeft) max.X = size.X - min.X;
            if (orientation == LandscapeRight) min.X = size.X - max.X;
        }
        Log.Info($"#ANCHORS# min: {min} max: {max}");

        Node.Rect.AnchorMin = Vector2.Clamp((min + Offset) / size, Vector2.Zero, Vector2.One);
        Node.Rect.AnchorMax = Vector2.Clamp((max - Offset) / size, Vector2.Zero, Vector2.One);
        DebugLabel?.Text = $"Device SafeArea Position: {_screen.SafeArea.Min:0}\n Device SafeArea Size: {_screen.SafeArea.Size:0}";
    }

    readonly record struct Circumstances(ScreenOrientation Orientation, Vector2 Size, Box SafeArea, Vector2 Offset, bool IsSymmetric);
}
