namespace Gorvash.Engine.World;

/// Shows a floor, where its plan says and whatever its node does.
public sealed class Ground(FloorPlan plan) : Visual
{
    public override void Draw(Sketch sketch) => sketch.Floor = plan;
}
