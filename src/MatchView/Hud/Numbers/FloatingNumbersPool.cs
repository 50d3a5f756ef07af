using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Takes its numbers back when they have faded.
public sealed class FloatingNumbersPool<TNumber>(int initialSize) : WidgetInstancePool<TNumber>(Layout, initialSize)
    where TNumber : FloatingNumber, new()
{
    /// The latest other number that it would stand on.
    public TNumber? FindOverlapping(TNumber number)
    {
        var box = number.Node.Rect.InWindow;
        for (var i = Live.Count - 1; i >= 0; i--)
            if (Live[i] != number && !Live[i].Node.Rect.InWindow.Intersect(box).IsEmpty) return Live[i];
        return null;
    }

    protected override void TickInternal(float deltaTime)
    {
        while (Live is [{ HasFinished: true } oldest, ..]) Despawn(oldest);
    }

    static Node Layout()
    {
        var number = new TNumber();
        return new Node("Number", Place.Centre(64, 48)) {
            number,
            new CharacterUIFollow().As(out number.Follow),
            Labels.Blank("Amount", Theme.Big, Place.Centre(240, 72)).As(out number.Label),
        };
    }
}
