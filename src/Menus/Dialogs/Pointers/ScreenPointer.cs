using System.Numerics;

namespace Gorvash.Menus;

/// <summary>A hand beside a node on a screen, on the side towards the window's middle. It follows a target that moves.</summary>
sealed class ScreenPointer : Component
{
    /// <summary>
    /// How far the fingertip reaches over the target's edge: `Overlap`, or on a small target `MostOfTheWidth`, as a share of its width. It
    /// must not hide the target's words or picture.
    /// </summary>
    const float Overlap = 56, MostOfTheWidth = .18f;

    [Inject] readonly UIStage _stage = null!;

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

    protected override void OnEnabled() => _stage.Filter.Unhandled += Insist;

    protected override void OnDisabled() => _stage.Filter.Unhandled -= Insist;

    protected override void OnLateUpdate()
    {
        HandNode.Active = Target is { ActiveInTree: true };
        if (!HandNode.Active) return;

        var area = Node.Rect.AreaOf(Target!);
        var point = area.Centre + _offset;

        // The centre of a target in the very middle can be slightly off 0.
        var isOnRight = point.X > 1;
        var side = isOnRight ? -1 : 1;
        var standOff = _offset == Vector2.Zero ? area.Size.X / 2 - MathF.Min(Overlap, area.Size.X * MostOfTheWidth) : 0;

        HandNode.Rect.Position = point + Vector2.UnitX * side * standOff;
        HandNode.LocalScale = new Vector3(side, 1, 1);
        var lean = point.Y > 0 ? -20 : 10;
        HandNode.LocalRotation = Hand.Turned(isOnRight ? 0 : lean);
    }

    /// <summary>Lets the hand arrive again after a press on something else, so that the game doesn't seem to hang.</summary>
    void Insist() => HandNode.Active = false;
}

/// <summary>A hand that points to the left, and keeps moving a little that way. The fingertip is at the node's position.</summary>
public sealed class Hand : Component
{
    const float Nudge = 20, NudgeSeconds = .8f;

    /// <summary>The position of the fingertip in window pixels, without the movement.</summary>
    public Vector2 Tip => Node.Parent!.Parent!.Rect.InWindow.Centre;

    internal static Node Layout(float size) => new("Hand", Place.Centre(0, 0)) {
        new Node("Arriving") {
            new Arrival(right: 80, scale: .8f),
            Pictures.Named("icon_hand", Place.Centre(size, size).Pivoted(.08f, .595f)).With(new Hand()),
        },
    };

    internal static Quaternion Turned(float degrees) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

    protected override void OnUpdate() =>
        Node.LocalPosition = Vector3.UnitX * Nudge * (1 + (float)Math.Cos(Clock.RealTime / NudgeSeconds * Math.Tau)) / 2;
}
