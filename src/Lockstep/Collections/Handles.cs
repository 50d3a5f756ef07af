namespace Gorvash.Lockstep;

/// <summary>The handle of a list on the frame's heap, for use in components. `Frame.Resolve` gives access to the elements.</summary>
public readonly record struct FrameList<T>(int Handle) where T : unmanaged
{
    public bool IsAllocated => Handle != 0;

    public override int GetHashCode() => Handle;
}

/// <summary>The handle of a dictionary on the frame's heap, for use in components. `Frame.Resolve` gives access to the entries.</summary>
public readonly record struct FrameDictionary<TKey, TValue>(int Handle) where TKey : unmanaged where TValue : unmanaged
{
    public bool IsAllocated => Handle != 0;

    public override int GetHashCode() => Handle;
}
