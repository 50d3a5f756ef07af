namespace Gorvash.Lockstep;

/// <summary>
/// The running enumerations of a frame's lists, innermost last. A list that loses an element reports it here, so that enumerations
/// of it continue with the right index.
/// </summary>
sealed unsafe class ListWalks
{
    /// <summary>The indices from `Low` up to before `High` are still to be visited.</summary>
    public struct Rest
    {
        public RawList.Header* List;
        public int Low, High;
    }

    Rest[] _walks = new Rest[32];
    int _count;

    public ref Rest this[int walk] => ref _walks[walk];

    public int Begin(RawList.Header* list)
    {
        if (_count == _walks.Length) Array.Resize(ref _walks, _count * 2);
        _walks[_count] = new Rest { List = list, High = list->Count };
        return _count++;
    }

    public void End(int walk) => _count = walk;

    public void Removed(RawList.Header* list, int index)
    {
        foreach (ref var rest in _walks.AsSpan(0, _count))
        {
            if (rest.List != list) continue;
            if (index < rest.Low) rest.Low--;
            if (index < rest.High) rest.High--;
        }
    }

    public void Cleared(RawList.Header* list)
    {
        foreach (ref var rest in _walks.AsSpan(0, _count))
        {
            if (rest.List == list) rest.Low = rest.High = 0;
        }
    }
}

/// <summary>
/// One enumeration of a list, in either direction. It visits each element once that was there at its start, except those that
/// are removed before their turn.
/// </summary>
unsafe struct ListWalk(ListWalks walks, RawList.Header* list, bool backwards)
{
    readonly int _walk = walks.Begin(list);

    public int Index { get; private set; }

    public bool MoveNext()
    {
        ref var rest = ref walks[_walk];
        if (rest.Low >= rest.High) return false;
        Index = backwards ? --rest.High : rest.Low++;
        return true;
    }

    public readonly void End() => walks.End(_walk);
}
