using System.Numerics;

namespace Gorvash.Menus;

/// <summary>A hand beside something on a screen. It comes from the middle of the window, and stays with a target that moves.</summary>
sealed class ScreenPointer : Component
{
    /// <summary>How far the fingertip reaches over the target's edge, so that it hides none of its words; less on a small one, for its picture.</summary>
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

        // A target in the very middle may lie a hair to either side of it.
        var isOnRight = point.X > 1;
        var side = isOnRight ? -1 : 1;
        var standOff = _offset == Vector2.Zero ? area.Size.X / 2 - MathF.Min(Overlap, area.Size.X * MostOfTheWidth) : 0;

        HandNode.Rect.Position = point + Vector2.UnitX * side * standOff;
        HandNode.LocalScale = new Vector3(side, 1, 1);
        var lean = point.Y > 0 ? -20 : 10;
        HandNode.LocalRotation = Hand.Turned(isOnRight ? 0 : lean);
    }

    /// <summary>The player has pressed something else. The hand arrives once more, so that the game doesn't seem to have hung.</summary>
    void Insist() => HandNode.Active = false;
}

/// <summary>The drawn hand. Its fingertip is at its node's place, it points to the left, and it keeps nudging that way.</summary>
public sealed class Hand : Component
{
    const float Nudge = 20, NudgeSeconds = .8f;

    /// <summary>In window pixels, without the nudge.</summary>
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
