using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>Looks along its node's +z. Under a `Studio` it takes that studio's picture; otherwise it fills the window.</summary>
public sealed class Camera : Component
{
    /// <summary>Number of the picture in which the camera was last enabled.</summary>
    long _since;

    /// <summary>Vertical field of view, in degrees.</summary>
    public float FieldOfView { get; set; } = 35;

    public float Near { get; set; } = 6;
    public float Far { get; set; } = 60;

    /// <summary>
    /// Smallest ratio of width to height at which the camera keeps its field of view.
    /// Narrower pictures show more above and below, instead of less at the sides.
    /// </summary>
    public float NarrowestAspect { get; set; }

    public Colour Background { get; set; } = Colour.Rgb(0x1B1233);

    /// <summary>How much the corners of the picture are darkened towards violet, from 0 to 1.</summary>
    public float Vignette { get; set; }

    /// <summary>Multiplies the width of outlines and seams.</summary>
    public float Ink { get; set; } = 1;

    /// <summary>Shader effect for the window's finished picture, or null. A studio's picture ignores it.</summary>
    public ImageEffect? Effect { get; set; }

    internal Studio? Studio { get; private set; }

    public Lens WindowLens => LensFor(Tree.ScreenSize.X / MathF.Max(Tree.ScreenSize.Y, 1));

    /// <summary>
    /// Returns the camera of a studio's picture, or of the window if `studio` is null. If there are several, it is the one enabled last.
    /// </summary>
    public static Camera? Of(NodeTree tree, Studio? studio = null)
    {
        var cameras = tree.Running<Camera>();
        Camera? latest = null;
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i].Studio == studio && (latest is null || cameras[i]._since >= latest._since)) latest = cameras[i];
        return latest;
    }

    /// <summary>Places the camera at a distance from `target` and turns it there. It looks down by `pitch` degrees.</summary>
    public void Aim(Vector3 target, float pitch, float distance)
    {
        Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch * Sums.Degree);
        Node.LocalPosition = target - Vector3.Transform(Vector3.UnitZ, Node.LocalRotation) * distance;
    }

    /// <summary>Where a place shows in the window: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public Vector2 WorldToViewport(Vector3 place)
    {
        var clip = Vector4.Transform(place, WindowLens.ToClip);
        return new Vector2(clip.X, clip.Y) / MathF.Max(clip.W, 0.001f) * 0.5f + new Vector2(0.5f);
    }

    /// <summary>Returns the unit vector from the camera towards what is visible at a point of the window.</summary>
    public Vector3 ViewportToDirection(Vector2 point)
    {
        var lens = WindowLens;
        var slope = (point * 2 - Vector2.One) * lens.Slope;
        return Vector3.Normalize(lens.Forward + lens.Right * slope.X + lens.Up * slope.Y);
    }

    /// <summary>The place on the floor that shows at a point of the window. False above the horizon.</summary>
    public bool ViewportToGround(Vector2 point, out Vector3 place)
    {
        var lens = WindowLens;
        var way = ViewportToDirection(point);
        bool meets = way.Y * lens.Eye.Y < 0;
        place = meets ? (lens.Eye - way * (lens.Eye.Y / way.Y)) with { Y = 0 } : default;
        return meets;
    }

    protected override void OnEnabled()
    {
        _since = Clock.Frame;
        OnMoved();
    }

    internal override void OnMoved() => Studio = Node.GetInParents<Studio>();

    internal Lens LensFor(float aspect)
    {
        aspect = MathF.Max(aspect, 0.01f);
        float up = MathF.Tan(FieldOfView * Sums.Degree / 2) * MathF.Max(1, NarrowestAspect / aspect);
        return new Lens(Node.Position, Node.Rotation, new Vector2(up * aspect, up), Near, Far);
    }
}
