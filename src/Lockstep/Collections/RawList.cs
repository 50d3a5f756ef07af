using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>
/// A list on the frame's heap, with elements of any size. The handle refers to a small header; memory for the elements
/// is allocated with the first one.
/// </summary>
readonly unsafe struct RawList
{
    public struct Header
    {
        public int Count;
        public int Storage;
    }

    // The header for handles that have no list, so that these read as empty lists. It is never written.
    static readonly Header* Absent = (Header*)NativeMemory.AllocZeroed((nuint)sizeof(Header));

    public readonly Frame Frame;
    readonly Header* _header;
    readonly int _handle, _elementSize;

    /// <summary>`position` is the index of the header within the handle's heap block. The block of a dictionary has two.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public RawList(Frame frame, int handle, int elementSize, int position = 0)
    {
        int offset = frame.Heap.OffsetOf(handle);
        _header = offset == 0 ? Absent : frame.Heap.At<Header>(offset) + position;
        Frame = frame;
        _handle = handle;
        _elementSize = elementSize;
    }

    public static int Allocate(Frame frame, int headers = 1) => frame.Heap.HandleOf(frame.Heap.Allocate(headers * sizeof(Header)));

    public bool Exists => Frame.Heap.OffsetOf(_handle) != 0;

    public int Count => _header->Count;

    public byte* At(int index) => Frame.Heap.At<byte>(_header->Storage) + index * _elementSize;

    public ListWalk Walk(bool backwards) => new(Frame.Walks, _header, backwards);

    /// <summary>Adds an element at the end and returns its memory, or null if the list isn't allocated.</summary>
    public byte* Append()
    {
        if (!Exists)
        {
            // It is no error if the list was freed, for example with its entity, after the caller had resolved the handle. It is
            // one if the handle had no list even then.
            if (_header == Absent) Log.Error("#Collections# Nothing was added: the collection is not allocated. Use Frame.Ensure.");
            return null;
        }

        var heap = Frame.Heap;
        int used = Count * _elementSize;
        if (_header->Storage == 0 || used + _elementSize > heap.RoomAt(_header->Storage))
        {
            int larger = heap.Allocate(Math.Max(2 * used, Math.Max(_elementSize, 16)));
            new Span<byte>(At(0), used).CopyTo(new Span<byte>(heap.At<byte>(larger), used));
            if (_header->Storage != 0) heap.Free(_header->Storage);
            _header->Storage = larger;
        }

        return At(_header->Count++);
    }

    /// <summary>Returns the index of the first equal element, or -1. Elements have no padding, so equal bytes mean equal values.</summary>
    public int IndexOf(void* element)
    {
        switch (_elementSize)
        {
            case 1: return new ReadOnlySpan<byte>(At(0), Count).IndexOf(*(byte*)element);
            case 4: return new ReadOnlySpan<int>(At(0), Count).IndexOf(*(int*)element);
            case 8: return new ReadOnlySpan<long>(At(0), Count).IndexOf(*(long*)element);
        }

        for (int i = 0; i < Count; i++)
        {
            if (new ReadOnlySpan<byte>(At(i), _elementSize).SequenceEqual(new ReadOnlySpan<byte>(element, _elementSize))) return i;
        }

        return -1;
    }

    public void RemoveAt(int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)index, (uint)Count, nameof(index));
        int behind = (--_header->Count - index) * _elementSize;
        new Span<byte>(At(index + 1), behind).CopyTo(new Span<byte>(At(index), behind));
        Frame.Walks.Removed(_header, index);
    }

    public void Clear()
    {
        if (Count == 0) return;
        _header->Count = 0;
        Frame.Walks.Cleared(_header);
    }

    public void FreeStorage()
    {
        if (_header->Storage == 0) return;
        Clear();
        Frame.Heap.Free(_header->Storage);
        _header->Storage = 0;
    }

    public void Free()
    {
        if (!Exists) return;
        FreeStorage();
        Frame.Heap.Free(Frame.Heap.OffsetOf(_handle));
    }
}
