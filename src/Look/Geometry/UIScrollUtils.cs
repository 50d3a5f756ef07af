using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Brings something of a scroll view's content into sight. Content that is too short to scroll stays where it is.</summary>
public static class UIScrollUtils
{
    extension(ScrollView scroll)
    {
        public void ScrollToCenter(Node target) => scroll.Offset = scroll.OffsetOf(target, .5f);

        public Sequence SmoothScrollToCenter(Node target, float duration) =>
            scroll.Travel(scroll.OffsetOf(target, .5f), duration, Ease.OutBack);

        /// <summary>Until the target's far edge meets the view's.</summary>
        public Sequence ScrollToLeft(Node target, float duration, Ease ease) => scroll.Travel(scroll.OffsetOf(target, 1), duration, ease);

        /// <summary>Until the target's near edge is a margin away from the view's.</summary>
        public Sequence ScrollToRight(Node target, float margin, float duration) =>
            scroll.Travel(scroll.OffsetOf(target, 0, margin), duration, Ease.OutBack);

        Sequence Travel(float offset, float duration, Ease ease) =>
            scroll.Node.Sequence().Append(scroll.Node.Tween(() => scroll.Offset, at => scroll.Offset = at, offset, duration).Eased(ease));
    }
}
