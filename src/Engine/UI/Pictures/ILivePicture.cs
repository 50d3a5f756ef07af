namespace Gorvash.Engine.UI;

/// Something that is drawn into a texture of its own while a screen shows it: a toy on a podium, a portrait.
public interface ILivePicture
{
    /// Called for each picture in which it is visible, with the pixels it covers. Returns the GL texture to show
    /// (premultiplied alpha, bottom row first), or 0 while there is none.
    uint Show(int width, int height);
}
