namespace Gorvash.Lockstep;

/// <summary>
/// A frame-heap dictionary: a list of keys, and beside it a list of where their values lie.
///
/// A match's dictionaries hold a few dozen entries at most. Searching keys that lie side by side beats hashing at that
/// size, and keeps them in the order they came in.
/// </summary>
readonly unsafe struct RawDictionary(Frame frame, int handle, int keySize, int valueSize)
{
    public readonly RawList Keys = new(frame, handle, keySize);

    RawList Places => new(Keys.Frame, handle, sizeof(int), position: 1);

    FrameHeap Heap => Keys.Frame.Heap;

    public static int Allocate(Frame frame) => RawList.Allocate(frame, headers: 2);

    public byte* ValueAt(int index) => Heap.At<byte>(*(int*)Places.At(index));

    /// <summary>Zeroed room for the value of a key that isn't there yet, or null if the dictionary isn't there.</summary>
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
