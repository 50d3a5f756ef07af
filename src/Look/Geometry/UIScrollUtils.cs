using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// Brings something of a scroll view's content into sight. Content that is too short to scroll stays where it is.
public static class UIScrollUtils
{
    extension(ScrollView scroll)
    {
        public void ScrollToCenter(Node target) => scroll.Offset = scroll.OffsetFor(target, .5f);

        public Sequence SmoothScrollToCenter(Node target, float duration) =>
            scroll.Travel(scroll.OffsetFor(target, .5f), duration, Ease.OutBack);

        /// Until the target's far edge meets the view's.
        public Sequence ScrollToLeft(Node target, float duration, Ease ease) => scroll.Travel(scroll.OffsetFor(target, 1), duration, ease);

        /// Until the target's near edge is a margin away from the view's.
        public Sequence ScrollToRight(Node target, float margin, float duration) =>
            scroll.Travel(scroll.OffsetFor(target, 0, margin), duration, Ease.OutBack);

        /// The offset at which the same share of the target and of the view meet, counted from the left or the top.
        float OffsetFor(Node target, float share, float margin = 0)
        {
            Layouts.RebuildAround(scroll.Node);
            var point = new System.Numerics.Vector2(share, 1 - share);
            var apart = target.TransformBoundsTo(scroll.Node).At(point) - scroll.Node.Rect.Area.At(point);
            return Math.Clamp(scroll.Offset + (scroll.Axis == Axis.Horizontal ? apart.X : -apart.Y) - margin, 0, scroll.MaxOffset);
        }

        Sequence Travel(float offset, float duration, Ease ease) =>
            scroll.Node.Sequence().Append(scroll.Node.Tween(() => scroll.Offset, at => scroll.Offset = at, offset, duration).Eased(ease));
    }
}
