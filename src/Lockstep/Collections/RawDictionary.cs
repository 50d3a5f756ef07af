namespace Gorvash.Lockstep;

/// <summary>
/// A dictionary on the frame's heap. It consists of two lists: the keys, and the heap offsets of their values.
///
/// The dictionaries of a match have a few dozen entries at most. At that size, searching through adjacent keys is faster than
/// hashing, and it keeps the keys in the order in which they were added.
/// </summary>
readonly unsafe struct RawDictionary(Frame frame, int handle, int keySize, int valueSize)
{
    public readonly RawList Keys = new(frame, handle, keySize);

    RawList Places => new(Keys.Frame, handle, sizeof(int), position: 1);

    FrameHeap Heap => Keys.Frame.Heap;

    public static int Allocate(Frame frame) => RawList.Allocate(frame, headers: 2);

    public byte* ValueAt(int index) => Heap.At<byte>(*(int*)Places.At(index));

    /// <summary>
    /// Adds a key that isn't in the dictionary yet. Returns zeroed memory for its value, or null if the dictionary isn't allocated.
    /// </summary>
    public byte* Append(void* key)
    {
        var slot = Keys.Append();
        if (slot == null) return null;

        Buffer.MemoryCopy(key, slot, keySize, keySize);
        return Heap.At<byte>(*(int*)Places.Append() = Heap.Allocate(valueSize));
    }

    public void RemoveAt(int index)
    {
        Keys.RemoveAt(index);
        Heap.Free(*(int*)Places.At(index));
        Places.RemoveAt(index);
    }

    public void Clear()
    {
        while (Keys.Count > 0) RemoveAt(Keys.Count - 1);
    }

    public void Free()
    {
        Clear();
        Places.FreeStorage();
        Keys.Free();
    }
}
