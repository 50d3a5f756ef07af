using System.Runtime.Serialization;
using System.Text;

namespace Gorvash.Lockstep;

/// <summary>The graph of a hierarchical state machine. It starts in its first state.</summary>
public sealed class HFSMRoot : Asset
{
    public const int MaxDepth = 4;

    public HFSMState[] States = [];

    Node[]? _nodes;

    /// <summary>All states. A state with children is directly followed by the first of them.</summary>
    internal Node[] Nodes => _nodes ??= Link();

    /// <summary>Throws for a faulty graph as soon as it is loaded, not in the middle of a match.</summary>
    [OnDeserialized]
    void Check(StreamingContext context) => _nodes = Link();

    Node[] Link()
    {
        var found = new List<(HFSMState State, int[] Lineage)>();
        Collect(States, []);
        if (found.Count == 0) throw Mistake("has no states. Give it at least one");
        return [.. found.Select(entry => new Node(entry.State, entry.Lineage, [.. entry.State.Transitions.Select(Resolve)]))];

        void Collect(HFSMState[] states, int[] above)
        {
            foreach (var state in states)
            {
                if (above.Length == MaxDepth) throw Mistake($"nests '{state.Name}' too deep. Use at most {MaxDepth} levels");
                if (IndexOf(state.Name) >= 0) throw Mistake($"has two states named '{state.Name}'. Rename one");
                found.Add((state, [.. above, found.Count]));
                Collect(state.Children, found[^1].Lineage);
            }
        }

        Edge Resolve(HFSMTransition transition) => IndexOf(transition.To) is var target and >= 0
            ? new(transition, Encoding.UTF8.GetBytes(transition.Event ?? ""), target)
            : throw Mistake($"has a transition to '{transition.To}', which is none of its states. Check the spelling");

        int IndexOf(string name) => found.FindIndex(entry => entry.State.Name == name);
    }

    InvalidDataException Mistake(string what) => new($"The state machine '{Path}' {what}.");

    /// <summary>
    /// A state of the graph. `Lineage` has the indices of the states around it, outermost first, and ends with its own index.
    /// </summary>
    internal sealed record Node(HFSMState State, int[] Lineage, Edge[] Edges);

    internal sealed record Edge(HFSMTransition Transition, byte[] Event, int Target);
}
