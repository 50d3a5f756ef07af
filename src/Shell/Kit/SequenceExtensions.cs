namespace Gorvash.Workshop;

static class SequenceExtensions
{
    public static string ToReadableString<T>(this IEnumerable<T> enumerable, string separator) => string.Join(separator, enumerable);

    /// In constant time: the last element takes its place.
    public static void RemoveUnorderedAt<T>(this IList<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }
}
