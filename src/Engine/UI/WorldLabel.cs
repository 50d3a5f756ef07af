using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Engine.UI;

/// Keeps its rectangle over a node of the world, after that and the camera have moved. Its parent has to fill the window.
/// While the target is inactive or gone, the label stays where it is.
public class WorldLabel : Component
{
    public Node? Target { get; set; }

    /// From where the target shows, in units.
    public Vector2 Offset { get; set; }

    public void RefreshPosition()
    {
        if (Target is not { ActiveInTree: true } || WindowCamera() is not { } camera) return;
        Node.Rect.AnchorMin = Node.Rect.AnchorMax = new Vector2(.5f);

        // By whole pixels, or its parts would each snap to them at another moment and tremble against one another.
        var pixels = Vector2.Round((camera.WorldToViewport(Target.Position) - new Vector2(.5f)) * Tree.ScreenSize);
        Node.Rect.Position = pixels / Scaler.ScaleFor(Tree.ScreenSize) + Offset;
    }

    Camera? WindowCamera()
    {
        var cameras = Tree.Running<Camera>();
        for (var i = 0; i < cameras.Count; i++)
            if (cameras[i].Studio is null) return cameras[i];
        return null;
    }
}
