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

/// Draws one layer of the picture. The loop lets the renderers draw from back to front.
/// It prepares them from front to back, since what lies in front says what it needs of the layers behind.
public interface IRenderer : IDisposable
{
    /// Our own work: walking, culling, sorting, filling arrays.
    void Prepare(Picture picture);

    /// Hands what was prepared to the graphics driver.
    void Draw(Picture picture);
}
