namespace Gorvash.Menus;

static class Areas
{
    /// What another node covers, in this rectangle's own space.
    public static Box AreaOf(this Rect rect, Node other)
    {
        var pixels = other.Rect.InWindow;
        return new Box(rect.ToLocal(pixels.Min), rect.ToLocal(pixels.Max));
    }
}
