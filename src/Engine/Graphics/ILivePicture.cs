namespace Gorvash.Engine;

/// Something that is drawn into a texture of its own while a screen shows it: a toy on a podium, a portrait.
public interface ILivePicture
{
    /// Premultiplied, bottom row first; 0 while there is none. It is replaced when the size changes, so don't keep it.
    uint Texture { get; }

    /// Called for each picture in which it is visible, with the pixels it covers.
    void Ask(int width, int height);
}
