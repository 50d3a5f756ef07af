using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>A text that the player can see, with the box around its letters and the area it is clipped to, in window pixels.</summary>
public readonly record struct SeenText(Label Label, Box Ink, Box Clip);

/// <summary>A control that the player can use, and a window pixel at which it reacts to the pointer.</summary>
public readonly record struct Reachable(Component Control, Vector2 Point);

/// <summary>What a player could read and touch after the last step, back to front. For tests and for programs that play.</summary>
public static class Sight
{
    const float Faintest = .1f;

    /// <summary>Points at which a control is tried, as shares of its rectangle: others may cover a part of it.</summary>
    static readonly Vector2[] Tries = [new(.5f, .5f), new(.15f, .85f), new(.85f, .15f), new(.15f, .15f), new(.85f, .85f), new(.02f, .5f)];

    extension(UIStage stage)
    {
        /// <summary>Returns the visible texts, without those that are clipped away or behind the shield of a popup.</summary>
        public List<SeenText> TextsInSight()
        {
            var texts = new List<SeenText>();
            var window = new Box(Vector2.Zero, stage.Tree.ScreenSize);
            foreach (ref readonly var shown in stage.InFrontOfCurtain)
            {
                if (!shown.Part.IsRunning || shown.Alpha < Faintest) continue;
                if (shown.Part is IPointerTarget && !shown.LetsThrough && shown.InWindow.Grown(Vector2.One).Contains(window)) texts.Clear();
                if (shown.Part is not Label label || label.Colour.A < Faintest) continue;

                var ink = label.InkIn(shown.Area).Transformed(shown.ToWindow);
                var isClippedAway = shown.Clip != window && ink.Intersect(shown.Clip).IsEmpty;
                if (!ink.IsEmpty && !isClippedAway) texts.Add(new SeenText(label, ink, shown.Clip));
            }
            return texts;
        }

        /// <summary>Returns the controls that can be pressed and the scroll views that can be dragged.</summary>
        public List<Reachable> ControlsInReach()
        {
            var controls = new List<Reachable>();
            foreach (ref readonly var shown in stage.InFrontOfCurtain)
            {
                if (shown.Part is not (IPressHandler or ScrollView) || !shown.Part.IsRunning || shown.Alpha < Faintest) continue;
                if (PointOn(stage, shown.Part, shown.InWindow.Intersect(shown.Clip)) is { } point) controls.Add(new(shown.Part, point));
            }
            return controls;
        }
    }

    static Vector2? PointOn(UIStage stage, Component control, Box seen)
    {
        if (seen.IsEmpty) return null;
        foreach (var share in Tries)
        {
            var point = seen.At(share);
            if (control is IPressHandler ? stage.Pointer.PressedAt(point) == control : stage.Pointer.CanDrag(control, point)) return point;
        }
        return null;
    }
}
