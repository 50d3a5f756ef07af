using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>The current state of an entity's state machine. Call the methods on the component in the frame, not on a copy of it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct HFSMAgent : IComponent
{
    public AssetRef<HFSMRoot> Root;

    /// <summary>Seconds in the current state and in those around it, outermost first.</summary>
    Times _times;

    int _state;

    /// <summary>How many nested states are active, the innermost included; 0 until the machine is started.</summary>
    int _depth;

    /// <summary>Number of transitions so far. `Enter` uses it to notice that an entry action has caused another transition.</summary>
    int _moves;

    /// <summary>The name of the innermost current state.</summary>
    public readonly string? CurrentState(Frame frame) => _depth == 0 ? null : frame.Find(Root)?.Nodes[_state].State.Name;

    public void Start(Frame frame, EntityRef entity)
    {
        _depth = 0;
        if (frame.Find(Root) is { } graph) Enter(frame, entity, graph.Nodes, 0);
    }

    /// <summary>Advances the machine by one tick, and takes at most one transition.</summary>
    public void Update(Frame frame, EntityRef entity)
    {
        for (var level = 0; level < _depth; level++) _times[level] += frame.DeltaTime;
        TakeTransition(frame, entity, []);
    }

    /// <summary>Immediately takes the first transition that waits for this event. If there is none, the event has no effect.</summary>
    public void TriggerEvent(Frame frame, EntityRef entity, ReadOnlySpan<byte> utf8Name)
    {
        if (!utf8Name.IsEmpty) TakeTransition(frame, entity, utf8Name);
    }

    void TakeTransition(Frame frame, EntityRef entity, ReadOnlySpan<byte> eventName)
    {
        if (_depth == 0 || frame.Find(Root) is not { Nodes: var nodes }) return;

        var lineage = nodes[_state].Lineage;
        for (var level = 0; level < lineage.Length; level++)
            foreach (var (transition, awaited, target) in nodes[lineage[level]].Edges)
            {
                if (!eventName.SequenceEqual(awaited) || _times[level] < transition.After) continue;
                if (transition.When?.Decide(frame, entity) == false) continue;

                Enter(frame, entity, nodes, target);
                return;
            }
    }

    /// <summary>
    /// Enters the target state: first those states around it that aren't active yet, then the target, then its first child, that
    /// child's first child, and so on.
    /// </summary>
    void Enter(Frame frame, EntityRef entity, HFSMRoot.Node[] nodes, int target)
    {
        var way = nodes[target].Lineage;
        var level = 0;
        while (level < _depth && level < way.Length - 1 && nodes[_state].Lineage[level] == way[level]) level++;

        while (nodes[target].State.Children.Length > 0) target++;
        way = nodes[target].Lineage;

        for (var move = ++_moves; level < way.Length; level++)
        {
            _state = way[level];
            _depth = level + 1;
            _times[level] = 0;
            foreach (var action in nodes[_state].State.OnEnter)
            {
                action.Execute(frame, entity);
                if (_moves != move) return;
            }
        }
    }

    [InlineArray(HFSMRoot.MaxDepth)]
    struct Times
    {
        FP _first;
    }
}
