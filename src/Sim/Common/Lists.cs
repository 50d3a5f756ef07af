namespace Gorvash.Sim;

public static class ListHelper
{
    /// Does nothing when the handle names no list.
    public static void AddElementsToList<T>(Frame frame, FrameList<T> list, ReadOnlySpan<T> elements) where T : unmanaged
    {
        if (frame.Resolve(list) is { Exists: true } view) view.AddRange(elements);
    }

    /// Makes the list hold exactly the source. An absent source (a null array, unlike an empty one) leaves it as it is.
    public static void CopyList<T>(Frame frame, T[]? source, FrameList<T> list) where T : unmanaged
    {
        if (source is null) return;

        frame.Resolve(list).Clear();
        AddElementsToList(frame, list, source);
    }

    /// Allocates, so it is for loaders and not for ticks.
    public static List<T> Combine<T>(IEnumerable<T>? first, IEnumerable<T>? second) => [.. first ?? [], .. second ?? []];
}
