using System.Numerics;

namespace Gorvash.Workshop.Screens;

enum ScreenOrientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight }

/// `SafeArea` is in shares of the screen, from its lower left corner.
sealed record OrientationData(ScreenOrientation Orientation, Box SafeArea);

/// A phone to try a layout on. What it doesn't say of an orientation is all safe.
sealed record SimulatedDeviceData(string DeviceName, OrientationData[] OrientationData, string Notes = "")
{
    public Box SafeAreaIn(ScreenOrientation orientation) =>
        Array.Find(OrientationData, data => data.Orientation == orientation)?.SafeArea ?? new Box(Vector2.Zero, Vector2.One);
}

/// A window has no notch and isn't turned, unless it plays a phone.
sealed class DeviceScreen : TreeService
{
    public SimulatedDeviceData? Simulated { get; set; }

    public ScreenOrientation Orientation { get; set; } = ScreenOrientation.LandscapeLeft;

    /// In pixels.
    public Box SafeArea => Simulated?.SafeAreaIn(Orientation) is { } share
        ? new Box(share.Min * Tree.ScreenSize, share.Max * Tree.ScreenSize)
        : new Box(Vector2.Zero, Tree.ScreenSize);
}
