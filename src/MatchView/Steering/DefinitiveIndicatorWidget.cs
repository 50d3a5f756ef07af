using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;
using static Gorvash.Sim.eDefinitiveTechniqueShape;

namespace Gorvash.MatchView;

/// <summary>The ground that the player's ultimate would cover, shown while it is aimed.</summary>
sealed class DefinitiveIndicatorWidget : Component
{
    /// <summary>Radius around the hero in which nothing is drawn, to leave the hero's own ring visible.</summary>
    const float InnerMask = 0.585f;

    readonly FloorMarker _area = new()
    {
        Fill = Palette.Mint.WithAlpha(0.3f), InnerStrength = 0.35f,
        Edge = Colour.Lerp(Palette.Mint, Palette.Cream, 0.25f), EdgeWidth = 0.16f,
    };
    readonly FloorMarker _way = new()
    {
        Shape = MarkerShape.Rectangle, Fill = Palette.Mint.WithAlpha(0.85f), Width = 0.3f, InnerMask = InnerMask,
    };

    /// <summary>Creates the indicator under `parent`. It is hidden until `Show` is called.</summary>
    public static DefinitiveIndicatorWidget Create(Node parent)
    {
        var indicator = new DefinitiveIndicatorWidget();
        var figure = new Node("Figure") { indicator._area };
        parent.Add(new Node("DefinitiveIndicator") { indicator, indicator._way, figure }).Active = false;
        return indicator;
    }

    public void Show(Frame frame, in DefinitiveTechniqueShapeValues shape, Vector3 from, Vector2 aim)
    {
        Node.Active = true;
        Node.Position = from;
        Node.Yaw = float.RadiansToDegrees(MathF.Atan2(aim.X, aim.Y));

        var strength = MathF.Min(1, aim.Length());
        var reach = shape.Reach.ToFloat() * (shape.ReachFollowsAim ? strength : 1);
        var breadth = shape.Breadth.ToFloat() * (shape.BreadthFollowsAim ? strength : 1);
        var offset = shape.Shape == OffsetCircle ? UpToWalls(frame, from, float.Lerp(shape.Nearest.ToFloat(), reach, strength)) : 0;
        var radius = shape.Shape == OffsetCircle ? breadth / 2 : reach;

        _area.Node.LocalPosition = new Vector3(0, 0, offset);
        _area.Shape = shape.Shape switch { Sector => MarkerShape.Sector, Rectangle => MarkerShape.Rectangle, _ => MarkerShape.Circle };
        _area.Radius = radius;
        _area.Width = breadth;
        _area.Angle = float.RadiansToDegrees(breadth);
        _area.InnerMask = shape.Shape == OffsetCircle ? 0 : InnerMask;
        _way.Radius = offset - radius;
    }

    public void Hide() => Node.Active = false;

    /// <summary>Shortens `distance` so that the mark ends in front of the first wall, as a leap does.</summary>
    float UpToWalls(Frame frame, Vector3 from, float distance)
    {
        var to = from + Node.Forward * distance;
        var start = new Vector2(from.X, from.Z).ToFixed();
        var walls = LayerConstants.GetLayerMask(frame, false, false, detectStatics: true, detectStaticsAllowAttacks: true);
        foreach (var hit in frame.Physics.Linecast(start, new Vector2(to.X, to.Z).ToFixed(), walls, QueryOptions.Statics))
            distance = Math.Clamp(FPVector2.Distance(start, hit.Point).ToFloat() - InnerMask, 0, distance);
        return distance;
    }
}
