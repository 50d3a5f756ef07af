namespace Gorvash.Engine;

/// <summary>Something that is drawn into a texture of its own while a screen shows it: a toy on a podium, a portrait.</summary>
public interface ILivePicture
{
    /// <summary>
    /// Id of a texture with premultiplied colours and the bottom row first, or 0 while there is none.
    /// Don't keep the id: the texture is replaced when the size changes.
    /// </summary>
    uint Texture { get; }

    /// <summary>Called for each picture of the window that shows this one, with the size that it covers in pixels.</summary>
    void Ask(int width, int height);
}
