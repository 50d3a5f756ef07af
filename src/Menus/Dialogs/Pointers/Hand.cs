using System.Numerics;

namespace Gorvash.Menus;

/// The drawn hand. Its fingertip is at its node's place, it points to the left, and it keeps nudging that way.
public sealed class Hand : Component
{
    const float Nudge = 20, NudgeSeconds = .8f;

    /// In window pixels, without the nudge.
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
