using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>Screens are laid out at 1920 x 1080 and scaled so that all of that fits. A window of another shape adds room along one axis.</summary>
public static class Scaler
{
    public static readonly Vector2 Reference = new(1920, 1080);

    /// <summary>Pixels to a unit.</summary>
    public static float ScaleFor(Vector2 window) => MathF.Max(.01f, MathF.Min(window.X / Reference.X, window.Y / Reference.Y));
}
