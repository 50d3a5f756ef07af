namespace Gorvash.Engine.World;

/// Shows a floor at the place that its plan gives; the node's pose is ignored.
public sealed class Ground(FloorPlan plan) : Visual
{
    public override void Draw(Sketch sketch) => sketch.Floor = plan;
}
