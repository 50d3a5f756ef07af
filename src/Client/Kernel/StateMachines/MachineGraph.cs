using System.Reflection;

namespace Gorvash.Client.Kernel;

/// <summary>The graph that a machine runs, by its name below content/graphs.</summary>
public sealed record MachineGraph(string Name)
{
    /// <summary>All events that come from outside the graph's own actions. It may wait for no others. If null, there may be any.</summary>
    public IReadOnlyCollection<string>? Heard { get; init; }

    /// <summary>The graphs of all machine classes in this project that keep theirs in a static field.</summary>
    public static IEnumerable<MachineGraph> Known =>
        from type in typeof(Fsm).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Fsm))
        from member in type.GetFields(BindingFlags.Static | BindingFlags.NonPublic)
        where member.FieldType == typeof(MachineGraph)
        select (MachineGraph)member.GetValue(null)!;

    public static implicit operator MachineGraph(string name) => new(name);
}
