namespace Gorvash.Engine;

/// Draws one layer of the picture. The loop prepares all renderers, then lets them draw, in order.
public interface IRenderer : IDisposable
{
    /// Our own work: walking, culling, sorting, filling arrays.
    void Prepare(Picture picture);

    /// Hands what was prepared to the graphics driver.
    void Draw(Picture picture);
}
