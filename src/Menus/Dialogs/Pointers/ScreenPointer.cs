using System.Numerics;

namespace Gorvash.Menus;

/// A hand beside something on a screen. It comes from the middle of the window, and stays with a target that moves.
sealed class ScreenPointer : Component
{
    /// How far the fingertip reaches over the target's edge, so that it hides none of its words; less on a small one, for its picture.
    const float Overlap = 56, MostOfTheWidth = .18f;

    [Assigned] internal Node HandNode = null!;

    Vector2 _offset;

    public Node? Target { get; private set; }

    public static Node Layout()
    {
        var pointer = new ScreenPointer();
        return new Node("ScreenPointer") { pointer, DialogDepth.Hand.ToCanvas(), Hand.Layout(280).Inactive().As(out pointer.HandNode) };
    }

    public void ShowPointerOver(Node element, Vector2 offset)
    {
        Hide();
        Target = element;
        _offset = offset;
    }

    public void Hide()
    {
        Target = null;
        HandNode.Active = false;
    }

    protected override void OnEnabled() => Tree.Service<UIStage>().Filter.Unhandled += Insist;

    protected override void OnDisabled() => Tree.Service<UIStage>().Filter.Unhandled -= Insist;

    protected override void OnLateUpdate()
    {
        HandNode.Active = Target is { ActiveInTree: true };
        if (!HandNode.Active) return;

        var area = Node.Rect.AreaOf(Target!);
        var point = area.Centre + _offset;

        // A target in the very middle may lie a hair to either side of it.
        var isOnRight = point.X > 1;
        var side = isOnRight ? -1 : 1;
        var standOff = _offset == Vector2.Zero ? area.Size.X / 2 - MathF.Min(Overlap, area.Size.X * MostOfTheWidth) : 0;

        HandNode.Rect.Position = point + Vector2.UnitX * side * standOff;
        HandNode.LocalScale = new Vector3(side, 1, 1);
        HandNode.LocalRotation = Hand.Turned(isOnRight ? 0 : point.Y > 0 ? -20 : 10);
    }

    /// The player has pressed something else. The hand arrives once more, so that the game doesn't seem to have hung.
    void Insist() => HandNode.Active = false;
}
