using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

public sealed partial class Frame
{
    internal ListWalks Walks { get; } = new();

    public FrameList<T> NewList<T>() where T : unmanaged => new(RawList.Allocate(this));

    public FrameDictionary<TKey, TValue> NewDictionary<TKey, TValue>() where TKey : unmanaged where TValue : unmanaged =>
        new(RawDictionary.Allocate(this));

    /// <summary>An empty handle, or one whose list was freed, reads as an empty list.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public ListView<T> Resolve<T>(FrameList<T> list) where T : unmanaged => new(new RawList(this, list.Handle, Layout<T>.Size));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public DictionaryView<TKey, TValue> Resolve<TKey, TValue>(FrameDictionary<TKey, TValue> dictionary)
        where TKey : unmanaged where TValue : unmanaged =>
        new(new RawDictionary(this, dictionary.Handle, Layout<TKey>.Size, Layout<TValue>.Size));

    /// <summary>Resolves the handle, after allocating a list for it if it has none.</summary>
    public ListView<T> Ensure<T>(ref FrameList<T> list) where T : unmanaged
    {
        if (!Resolve(list).Exists) list = NewList<T>();
        return Resolve(list);
    }

    public DictionaryView<TKey, TValue> Ensure<TKey, TValue>(ref FrameDictionary<TKey, TValue> dictionary)
        where TKey : unmanaged where TValue : unmanaged
    {
        if (!Resolve(dictionary).Exists) dictionary = NewDictionary<TKey, TValue>();
        return Resolve(dictionary);
    }

    /// <summary>Frees the list, if there is one, and empties the handle.</summary>
    public void Free<T>(ref FrameList<T> list) where T : unmanaged
    {
        Resolve(list).Raw.Free();
        list = default;
    }

    public void Free<TKey, TValue>(ref FrameDictionary<TKey, TValue> dictionary) where TKey : unmanaged where TValue : unmanaged
    {
        Resolve(dictionary).Raw.Free();
        dictionary = default;
    }
}
