using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Menus;

/// <summary>A hand above a place in the 3D world. While the place is out of view, the hand points towards it.</summary>
sealed class WorldPointer : Component
{
    /// <summary>The hand's distance from the window's edges, which keeps the match's header and the line of a hint visible.</summary>
    static readonly Edges Margin = new(160, 250, 160, 260);

    [Assigned] internal Node HandNode = null!;

    Vector3 _offset;

    public Node? Target { get; private set; }

    public static Node Layout()
    {
        var pointer = new WorldPointer();
        return new Node("WorldPointer") { pointer, DialogDepth.Hand.ToCanvas(), Hand.Layout(190).Inactive().As(out pointer.HandNode) };
    }

    public void ShowWorldPointer(Node thing, Vector3 offset)
    {
        Hide();
        Target = thing;
        _offset = offset;
    }

    public void Hide()
    {
        Target = null;
        HandNode.Active = false;
    }

    protected override void OnLateUpdate()
    {
        var camera = Target is { ActiveInTree: true } ? Camera.Of(Tree) : null;
        HandNode.Active = camera is not null;
        if (camera is null) return;

        var window = Node.Rect.Area;
        var spot = window.At(camera.WorldToViewport(Target!.Position + _offset));
        var tip = Vector2.Clamp(spot, window.Min + Margin.Min, window.Max - Margin.Max);

        // The hand points down at a place in view. The further the place is out of view, the more the hand points towards it.
        var way = spot - tip - Vector2.UnitY * 60;
        HandNode.Rect.Position = tip;
        HandNode.LocalRotation = Hand.Turned(float.RadiansToDegrees(MathF.Atan2(-way.Y, -way.X)));
    }
}
