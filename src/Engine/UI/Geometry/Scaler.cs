using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>Scales screens, laid out at 1920 x 1080, to fit into the window. Another aspect ratio adds room along one axis.</summary>
public static class Scaler
{
    public static readonly Vector2 Reference = new(1920, 1080);

    /// <summary>Returns the number of window pixels per unit of the layout.</summary>
    public static float ScaleFor(Vector2 window) => MathF.Max(.01f, MathF.Min(window.X / Reference.X, window.Y / Reference.Y));
}
