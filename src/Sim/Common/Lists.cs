namespace Gorvash.Sim;

public static class ArrayHelper
{
    /// <summary>
    /// Returns the entry at the index, or the first or last one if the index is
    /// out of range. Returns the default value if the table is null or empty.
    /// </summary>
    public static T? SafeGet<T>(this IReadOnlyList<T>? table, int index) =>
        table is { Count: > 0 } ? table[Math.Clamp(index, 0, table.Count - 1)] : default;
}

public static class ListHelper
{
    /// <summary>Adds elements to a list. Does nothing if the list isn't allocated.</summary>
    public static void AddElementsToList<T>(Frame frame, FrameList<T> list, ReadOnlySpan<T> elements) where T : unmanaged
    {
        if (frame.Resolve(list) is { Exists: true } view) view.AddRange(elements);
    }

    /// <summary>Replaces the list's content with `source`. A null `source` changes nothing; an empty one clears the list.</summary>
    public static void CopyList<T>(Frame frame, T[]? source, FrameList<T> list) where T : unmanaged
    {
        if (source is null) return;

        frame.Resolve(list).Clear();
        AddElementsToList(frame, list, source);
    }

    /// <summary>Joins two sequences, which may be null. Only for loaders, since it allocates and ticks must not.</summary>
    public static List<T> Combine<T>(IEnumerable<T>? first, IEnumerable<T>? second) => [.. first ?? [], .. second ?? []];
}

/// <summary>Temporary copies of lists. They stay valid until the tick ends, even if signals change the original lists meanwhile.</summary>
public static class ScratchSpans
{
    public static ReadOnlySpan<T> Snapshot<T>(this Frame frame, FrameList<T> list) where T : unmanaged =>
        frame.Join<T>(frame.Resolve(list).Span, []);

    public static ReadOnlySpan<T> Join<T>(this Frame frame, scoped ReadOnlySpan<T> first, scoped ReadOnlySpan<T> second) where T : unmanaged
    {
        var joined = frame.Scratch<T>(first.Length + second.Length);
        first.CopyTo(joined);
        second.CopyTo(joined[first.Length..]);
        return joined;
    }
}
