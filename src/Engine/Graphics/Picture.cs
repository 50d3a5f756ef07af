namespace Gorvash.Engine;

public enum Detail { Best, High, Medium, Low }

/// <summary>The picture that is being drawn.</summary>
public sealed class Picture
{
    public int Width { get; set; }
    public int Height { get; set; }
    public Detail Detail { get; set; }

    /// <summary>A layer in front paints over the whole window, so those behind it need not draw.</summary>
    public bool IsCovered { get; set; }

    /// <summary>It is written to a file, so nothing of it may be put off until the next.</summary>
    public bool IsShot { get; set; }

    /// <summary>Number of draw calls. Each renderer adds its own.</summary>
    public int DrawCalls { get; set; }
}

/// <summary>
/// Draws one layer of the picture. The loop lets the renderers draw from back to front.
/// It prepares them from front to back, since what lies in front says what it needs of the layers behind.
/// </summary>
public interface IRenderer : IDisposable
{
    /// <summary>Does the work that needs no graphics driver: walking, culling, sorting, filling arrays.</summary>
    void Prepare(Picture picture);

    /// <summary>Hands what was prepared to the graphics driver.</summary>
    void Draw(Picture picture);
}
