namespace Gorvash.Engine;

/// Draws one layer of the picture. The loop lets the renderers draw from back to front.
/// It prepares them from front to back, since what lies in front says what it needs of the layers behind.
public interface IRenderer : IDisposable
{
    /// Our own work: walking, culling, sorting, filling arrays.
    void Prepare(Picture picture);

    /// Hands what was prepared to the graphics driver.
    void Draw(Picture picture);
}
