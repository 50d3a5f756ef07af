using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Engine.UI;

/// <summary>
/// Keeps its rectangle over a node of the world. Updated at the end of each step, when the node and the camera have moved.
/// Its parent has to fill the window. While the target is inactive or destroyed, the label stays where it is.
/// </summary>
public class WorldLabel : Component
{
    public Node? Target { get; set; }

    /// <summary>Position in the world to stay over while there is no active target.</summary>
    public Vector3? Spot { get; set; }

    /// <summary>Distance from the target's place on the screen, in units.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>How far the label is moved away from `Home`, in units.</summary>
    public Vector2 Shift { get; set; }

    /// <summary>Where the label is without `Shift`, in units from the window's centre. Null without a target, spot or camera.</summary>
    public Vector2? Home => (Target is { ActiveInTree: true } ? Target.Position : Spot) is { } place && Camera.Of(Tree) is { } camera
        ? (camera.WorldToViewport(place) - new Vector2(.5f)) * Tree.ScreenSize / Scaler.ScaleFor(Tree.ScreenSize) + Offset
        : null;

    public void RefreshPosition()
    {
        if (Home is not { } home) return;
        Node.Rect.AnchorMin = Node.Rect.AnchorMax = new Vector2(.5f);

        // Moves in whole pixels. Otherwise the parts of the label would snap to pixels at different moments, and jitter.
        var scale = Scaler.ScaleFor(Tree.ScreenSize);
        Node.Rect.Position = Vector2.Round((home - Offset + Shift) * scale) / scale + Offset;
    }
}
