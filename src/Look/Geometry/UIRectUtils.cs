using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// Finds where one rectangle lies in another, and changes anchors and pivots without moving
/// it. Distances are in the viewport's units, y up.
/// </summary>
public static class UIRectUtils
{
    public enum CheckMode { FullyInside, PivotInside, PartiallyInside }

    /// <summary>Where an element lies in a viewport, along one axis. "Low" is the left or the bottom edge.</summary>
    public readonly record struct InsideViewportInfo(bool IsOutsideLow, bool IsOutsideHigh, float PivotFromLow, float PivotFromHigh);

    extension(Node element)
    {
        /// <summary>The element's pivot as a pixel of the window.</summary>
        public Vector2 PivotInWindow => element.Rect.ToWindow.Translation;

        /// <summary>Returns the element's pivot, measured from the middle of the viewport.</summary>
        public Vector2 GetElementPosInViewport(Node viewport) => viewport.Rect.ToLocal(element.PivotInWindow) - viewport.Rect.Area.Centre;

        /// <summary>Returns the element's bounds in the target's local space.</summary>
        public Box TransformBoundsTo(Node target) =>
            new(target.Rect.ToLocal(element.Rect.InWindow.Min), target.Rect.ToLocal(element.Rect.InWindow.Max));

        public InsideViewportInfo InViewport(Node viewport, Axis axis, CheckMode mode)
        {
            float Along(Vector2 vector) => axis == Axis.Horizontal ? vector.X : vector.Y;

            var pivot = Along(element.GetElementPosInViewport(viewport));
            var low = pivot + Along(element.Rect.Area.Min);
            var high = pivot + Along(element.Rect.Area.Max);
            var half = Along(viewport.Rect.Size) / 2;
            var (testedLow, testedHigh) = mode switch
            {
                CheckMode.FullyInside => (low, high),
                CheckMode.PartiallyInside => (high, low),
                _ => (pivot, pivot),
            };
            return new InsideViewportInfo(testedLow < -half, testedHigh > half, pivot + half, half - pivot);
        }

        /// <summary>Returns how far the element has to move to lie within the window, at least `margin` away from its edges.</summary>
        public Vector2 WayIntoWindow(float margin)
        {
            var window = element.Tree!.ScreenSize;
            var scale = Scaler.ScaleFor(window);
            var room = new Box(Vector2.Zero, window).Grown(new Vector2(-margin * scale));
            var box = element.Rect.InWindow;
            return (Vector2.Max(Vector2.Zero, room.Min - box.Min) + Vector2.Min(Vector2.Zero, room.Max - box.Max)) / scale;
        }

        public void MovePivotTo(Vector2 pixel)
        {
            var parent = element.Parent!.Rect;
            element.Rect.Position += parent.ToLocal(pixel) - parent.ToLocal(element.PivotInWindow);
        }

        /// <summary>Anchors the element to one point of its parent, from (0, 0) to (1, 1), without moving or resizing it.</summary>
        public void SetAnchors(float x, float y)
        {
            var (size, pixel) = (element.Rect.Size, element.PivotInWindow);
            element.Rect.AnchorMin = element.Rect.AnchorMax = new Vector2(x, y);
            element.Rect.Size = size;
            element.MovePivotTo(pixel);
        }

        /// <summary>Changes the element's pivot without moving the element.</summary>
        public void SetPivot(float x, float y)
        {
            var pivot = new Vector2(x, y);
            var pixel = Vector2.Transform(element.Rect.Area.At(pivot), element.Rect.ToWindow);
            element.Rect.Pivot = pivot;
            element.MovePivotTo(pixel);
        }

        /// <summary>Puts the element's pivot on the other node, so that the element turns and scales around it.</summary>
        public void SetPivotToPoint(Node point)
        {
            var share = point.GetElementPosInViewport(element) / element.Rect.Size + new Vector2(.5f);
            element.SetPivot(share.X, share.Y);
        }
    }
}
