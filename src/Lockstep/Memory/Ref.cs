namespace Gorvash.Lockstep;

/// <summary>A value in frame memory, for where a `ref` can't go: the `out` of a try-get.</summary>
public readonly unsafe ref struct Ref<T> where T : unmanaged
{
    readonly T* _pointer;

    internal Ref(void* pointer) => _pointer = (T*)pointer;

    public ref T Value => ref *_pointer;
}
