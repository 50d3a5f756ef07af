using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Shell;

/// <summary>
/// Scales its node, which fills the window: on phones to the width of the reference resolution, on tablets to its height.
/// This is decided only once. Other screens are scaled so that both fit.
/// </summary>
sealed class iPadCanvasScaler : Component
{
    const float NarrowestTablet = .625f;

    static readonly Vector2[] Phones = [new(1125, 2436), new(1440, 2960)];
    static readonly Vector2[] Tablets = [new(2048, 2732), new(1668, 2388), new(1536, 2048)];

    /// <summary>0 for the width, 1 for the height. Null until there is a camera.</summary>
    public int? MatchWidthOrHeight { get; private set; }

    protected override void OnUpdate()
    {
        var size = Tree.ScreenSize;
        if (MatchWidthOrHeight is null && Camera.Of(Tree) is not null) MatchWidthOrHeight = Choose(size);
        if (MatchWidthOrHeight is not { } axis) return;

        var pixelsPerUnit = size[axis] / Scaler.Reference[axis];
        Node.Rect.MoveTo(Place.Centre(size.X / pixelsPerUnit, size.Y / pixelsPerUnit));
        Node.LocalScale = new Vector3(pixelsPerUnit / Scaler.ScaleFor(size));
    }

    static int Choose(Vector2 size)
    {
        if (Phones.Contains(size)) return 0;
        return Tablets.Contains(size) || size.X / size.Y >= NarrowestTablet ? 1 : 0;
    }
}
