namespace Gorvash.Engine;

public enum Detail { High, Low }

/// The picture that is being drawn.
public sealed class Picture
{
    public int Width { get; set; }
    public int Height { get; set; }
    public Detail Detail { get; set; }

    /// Each renderer adds its own.
    public int DrawCalls { get; set; }
}
