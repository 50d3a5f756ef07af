namespace Gorvash.Engine;

public enum Detail { Best, High, Medium, Low }

/// The picture that is being drawn.
public sealed class Picture
{
    public int Width { get; set; }
    public int Height { get; set; }
    public Detail Detail { get; set; }

    /// A layer in front paints over the whole window, so those behind it need not draw.
    public bool IsCovered { get; set; }

    /// It is written to a file, so nothing of it may be put off until the next.
    public bool IsShot { get; set; }

    /// Each renderer adds its own.
    public int DrawCalls { get; set; }
}
