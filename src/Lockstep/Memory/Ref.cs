namespace Gorvash.Lockstep;

/// <summary>A reference to a value in frame memory, for `out` parameters, which can't return a `ref`.</summary>
public readonly unsafe ref struct Ref<T> where T : unmanaged
{
    readonly T* _pointer;

    internal Ref(void* pointer) => _pointer = (T*)pointer;

    public ref T Value => ref *_pointer;
}
