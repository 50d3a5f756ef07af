using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Engine.UI;

/// <summary>
/// Keeps its rectangle over a node of the world, after that and the camera have moved. Its parent has to fill the window.
/// While the target is inactive or gone, the label stays where it is.
/// </summary>
public class WorldLabel : Component
{
    public Node? Target { get; set; }

    /// <summary>A place of the world to stay over, in place of a target.</summary>
    public Vector3? Spot { get; set; }

    /// <summary>From where the target shows, in units.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>How far it has stepped aside from its home, in units.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>Where it belongs, in units from the window's centre; none without a target to be seen.</summary>
    public Vector2? Home => (Target is { ActiveInTree: true } ? Target.Position : Spot) is { } place && Camera.Of(Tree) is { } camera
        ? (camera.WorldToViewport(place) - new Vector2(.5f)) * Tree.ScreenSize / Scaler.ScaleFor(Tree.ScreenSize) + Offset
        : null;

    public void RefreshPosition()
    {
        if (Home is not { } home) return;
        Node.Rect.AnchorMin = Node.Rect.AnchorMax = new Vector2(.5f);

        // By whole pixels, or its parts would each snap to them at another moment and tremble against one another.
        var scale = Scaler.ScaleFor(Tree.ScreenSize);
        Node.Rect.Position = Vector2.Round((home - Offset + Shift) * scale) / scale + Offset;
    }
}
