using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>The state of an entity's behaviour tree. Call the methods on the component in the frame, not on a copy of it.</summary>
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

    /// <summary>Walks the tree once, from the root. Does nothing if the agent was never started.</summary>
    public void Update(Frame frame, EntityRef entity)
    {
        var slots = frame.Resolve(_slots);
        if (slots.Count > 0) frame.Find(Root)?.Node!.Run(new BTContext(frame, entity, slots.Span, ++_walks));
    }

    void IOnRemoved.OnRemoved(Frame frame, EntityRef entity) => frame.Free(ref _slots);
}

/// <summary>Passed to the nodes during one walk of the tree: gives access to the frame, the entity and the state of the nodes.</summary>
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

    /// <summary>The number of this walk, counted from 1 for each agent.</summary>
    internal int Walk { get; }

    /// <summary>A number of the entity's blackboard.</summary>
    public FP this[BlackboardKey key] => Frame.Get<AIBlackboard>(Entity).Get(Frame, key);

    internal ref FP Slot(int index) => ref _slots[index];
}
