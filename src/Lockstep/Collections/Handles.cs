namespace Gorvash.Lockstep;

/// <summary>A list on the frame's heap, as a component holds it. `Frame.Resolve` leads to its elements.</summary>
public readonly record struct FrameList<T>(int Handle) where T : unmanaged
{
    public bool IsAllocated => Handle != 0;

    public override int GetHashCode() => Handle;
}

/// <summary>A dictionary on the frame's heap, as a component holds it. `Frame.Resolve` leads to its entries.</summary>
public readonly record struct FrameDictionary<TKey, TValue>(int Handle) where TKey : unmanaged where TValue : unmanaged
{
    public bool IsAllocated => Handle != 0;

    public override int GetHashCode() => Handle;
}
