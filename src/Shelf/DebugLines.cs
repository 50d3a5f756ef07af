using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Shelf;

/// <summary>Draws lines in the world, to show what some code is doing. Each line lasts for one picture.</summary>
sealed class DebugLines : TreeService
{
    const float HalfWidth = 0.03f;

    readonly List<(Vector3 Start, Vector3 End, Colour Colour)> _lines = [];
    Pen? _pen;

    public void DrawLine(Vector3 start, Vector3 end, Colour? colour = null)
    {
        if (!_pen.IsAlive()) _pen = Tree.Add(new Node(nameof(DebugLines))).Add(new Pen(this));
        _lines.Add((start, end, colour ?? Colour.White));
    }

    public override void BeforeUpdate() => _lines.Clear();

    sealed class Pen(DebugLines owner) : Visual
    {
        public override void Draw(Sketch sketch)
        {
            foreach (var (start, end, colour) in owner._lines)
            {
                // A line without length has no sides, nor has one that points at the camera.
                var across = Vector3.Cross(end - start, sketch.Lens.Eye - start);
                if (across.LengthSquared() < 1e-9f) continue;

                across = Vector3.Normalize(across) * HalfWidth;
                sketch.Air.AddBand(Band.Flat, new(start - across, start + across, colour), new(end - across, end + across, colour));
            }
        }
    }
}
