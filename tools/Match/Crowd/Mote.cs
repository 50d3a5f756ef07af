using System.Runtime.InteropServices;

namespace Gorvash.Match;

/// <summary>One of the crowd. It carries a whole attack's data, lists and all, so that it weighs what real entities do.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Mote : IComponent, IOnAdded, IOnRemoved
{
    public Attack Load;
    public FPVector2 Velocity;
    public FrameDictionary<EntityRef, FP> LastSeen;

    public void OnAdded(Frame frame, EntityRef entity)
    {
        Load.OnAdded(frame, entity);
        frame.Ensure(ref LastSeen);
    }

    public void OnRemoved(Frame frame, EntityRef entity)
    {
        Load.OnRemoved(frame, entity);
        frame.Free(ref LastSeen);
    }
}
