namespace Gorvash.Menus;

static class Discounts
{
    /// A negative whole percentage, or 0 where nothing is saved.
    public static int Percent(int cost, int costBefore) => costBefore > cost ? -(int)(100 - cost * 100f / costBefore) : 0;
}
