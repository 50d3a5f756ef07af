using System.Runtime.InteropServices;

namespace Gorvash.Match;

/// <summary>
/// A test entity of the crowd. It holds the data of a whole attack, including lists, so that it costs as much as a real entity.
/// </summary>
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
