using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Where one rectangle lies in another, and how it is pinned anew without moving. Distances are in the viewport's units, y up.</summary>
public static class UIRectUtils
{
    public enum CheckMode { FullyInside, PivotInside, PartiallyInside }

    /// <summary>Along one axis. The low end is the left or the bottom.</summary>
    public readonly record struct InsideViewportInfo(bool IsOutsideLow, bool IsOutsideHigh, float PivotFromLow, float PivotFromHigh)
    {
        public bool IsInside => !IsOutsideLow && !IsOutsideHigh;
    }

    extension(Node element)
    {
        /// <summary>The pixel of the window on which its pivot lies.</summary>
        public Vector2 PivotInWindow => element.Rect.ToWindow.Translation;

        /// <summary>Its pivot, from the middle of the viewport.</summary>
        public Vector2 GetElementPosInViewport(Node viewport) => viewport.Rect.ToLocal(element.PivotInWindow) - viewport.Rect.Area.Centre;

        /// <summary>The box that it takes, in the other's own space.</summary>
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

        /// <summary>How far it would have to move to lie within the window, a margin away from its edges.</summary>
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

        /// <summary>Pins it to one point of its parent, given in shares. It stays where and as large as it is.</summary>
        public void SetAnchors(float x, float y)
        {
            var (size, pixel) = (element.Rect.Size, element.PivotInWindow);
            element.Rect.AnchorMin = element.Rect.AnchorMax = new Vector2(x, y);
            element.Rect.Size = size;
            element.MovePivotTo(pixel);
        }

        /// <summary>It stays where it is.</summary>
        public void SetPivot(float x, float y)
        {
            var pivot = new Vector2(x, y);
            var pixel = Vector2.Transform(element.Rect.Area.At(pivot), element.Rect.ToWindow);
            element.Rect.Pivot = pivot;
            element.MovePivotTo(pixel);
        }

        /// <summary>So that it turns and grows around the other.</summary>
        public void SetPivotToPoint(Node point)
        {
            var share = point.GetElementPosInViewport(element) / element.Rect.Size + new Vector2(.5f);
            element.SetPivot(share.X, share.Y);
        }
    }
}
