using System.Reflection;

namespace Gorvash.Client.Kernel;

/// <summary>The graph that a machine runs, by its name below content/graphs.</summary>
public sealed record MachineGraph(string Name)
{
    /// <summary>All events that come from outside the graph's own actions. It may wait for no others. If null, there may be any.</summary>
    public IReadOnlyCollection<string>? Heard { get; init; }

    /// <summary>The variables that C# code uses by name, with the types of their values. The graph must have them.</summary>
    public IReadOnlyDictionary<string, Type> Variables { get; init; } = new Dictionary<string, Type>();

    /// <summary>
    /// An enumeration that tells C# code how far the process is. Each state of the graph must have one of its members as its "stage".
    /// </summary>
    public Type? Stages { get; init; }

    /// <summary>All graphs that classes of a project keep in a static field.</summary>
    public static IEnumerable<MachineGraph> In(Assembly project) =>
        from type in project.GetTypes()
        from member in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        where member.FieldType == typeof(MachineGraph)
        select (MachineGraph)member.GetValue(null)!;

    public static implicit operator MachineGraph(string name) => new(name);
}
