using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Scrolls to a node in the content of a scroll view. Content that is too short to scroll stays where it is.</summary>
public static class UIScrollUtils
{
    extension(ScrollView scroll)
    {
        public void ScrollToCenter(Node target) => scroll.Offset = scroll.OffsetOf(target, .5f);

        public Sequence SmoothScrollToCenter(Node target, float duration) =>
            scroll.Travel(scroll.OffsetOf(target, .5f), duration, Ease.OutBack);

        /// <summary>Scrolls until the target's end meets the end of the view.</summary>
        public Sequence ScrollToLeft(Node target, float duration, Ease ease) => scroll.Travel(scroll.OffsetOf(target, 1), duration, ease);

        /// <summary>Scrolls until the target's start is `margin` away from the start of the view.</summary>
        public Sequence ScrollToRight(Node target, float margin, float duration) =>
            scroll.Travel(scroll.OffsetOf(target, 0, margin), duration, Ease.OutBack);

        Sequence Travel(float offset, float duration, Ease ease) =>
            scroll.Node.Sequence().Append(scroll.Node.Tween(() => scroll.Offset, at => scroll.Offset = at, offset, duration).Eased(ease));
    }
}
