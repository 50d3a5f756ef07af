namespace Gorvash.Engine;

/// <summary>Something that is drawn into a texture of its own while a screen shows it: a toy on a podium, a portrait.</summary>
public interface ILivePicture
{
    /// <summary>Premultiplied, bottom row first; 0 while there is none. It is replaced when the size changes, so don't keep it.</summary>
    uint Texture { get; }

    /// <summary>Called for each picture in which it is visible, with the pixels it covers.</summary>
    void Ask(int width, int height);
}
