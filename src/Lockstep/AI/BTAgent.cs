using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// What a behaviour tree remembers of one entity. Call its operations on the component in the frame, not on a copy.
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct BTAgent : IComponent, IOnRemoved
{
    public AssetRef<BTRoot> Root;

    FrameList<FP> _slots;
    int _walks;

    public void Start(Frame frame, AssetRef<BTRoot> root)
    {
        Root = root;
        var slots = frame.Ensure(ref _slots);
        slots.Clear();
        for (var left = frame.Find(root)?.SlotCount ?? 0; left > 0; left--) slots.Add(0);
    }

    /// Walks the tree once. An agent that was not started does nothing.
    public void Update(Frame frame, EntityRef entity)
    {
        var slots = frame.Resolve(_slots);
        if (slots.Count > 0) frame.Find(Root)?.Node!.Run(new BTContext(frame, entity, slots.Span, ++_walks));
    }

    void IOnRemoved.OnRemoved(Frame frame, EntityRef entity) => frame.Free(ref _slots);
}

/// One walk of one entity's tree.
public readonly ref struct BTContext
{
    readonly Span<FP> _slots;

    internal BTContext(Frame frame, EntityRef entity, Span<FP> slots, int walk)
    {
        Frame = frame;
        Entity = entity;
        Walk = walk;
        _slots = slots;
    }

    public Frame Frame { get; }
    public EntityRef Entity { get; }

    /// Counted from 1.
    internal int Walk { get; }

    /// A number of the entity's blackboard.
    public FP this[BlackboardKey key] => Frame.Get<AIBlackboard>(Entity).Get(Frame, key);

    internal ref FP Slot(int index) => ref _slots[index];
}
