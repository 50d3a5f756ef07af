namespace Gorvash.Sim;

public static class ArrayHelper
{
    /// <summary>Reads a table whose first and last entries go on for ever. A missing or empty table reads as the default.</summary>
    public static T? SafeGet<T>(this IReadOnlyList<T>? table, int index) =>
        table is { Count: > 0 } ? table[Math.Clamp(index, 0, table.Count - 1)] : default;
}

public static class ListHelper
{
    /// <summary>Does nothing when the handle names no list.</summary>
    public static void AddElementsToList<T>(Frame frame, FrameList<T> list, ReadOnlySpan<T> elements) where T : unmanaged
    {
        if (frame.Resolve(list) is { Exists: true } view) view.AddRange(elements);
    }

    /// <summary>Makes the list hold exactly the source. An absent source (a null array, unlike an empty one) leaves it as it is.</summary>
    public static void CopyList<T>(Frame frame, T[]? source, FrameList<T> list) where T : unmanaged
    {
        if (source is null) return;

        frame.Resolve(list).Clear();
        AddElementsToList(frame, list, source);
    }

    /// <summary>Allocates, so it is for loaders and not for ticks.</summary>
    public static List<T> Combine<T>(IEnumerable<T>? first, IEnumerable<T>? second) => [.. first ?? [], .. second ?? []];
}

/// <summary>Sequences that last until the tick ends, whatever signals do meanwhile to the lists they came from.</summary>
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
