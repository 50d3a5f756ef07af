namespace Gorvash.Sim;

/// Sequences that last until the tick ends, whatever signals do meanwhile to the lists they came from.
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
