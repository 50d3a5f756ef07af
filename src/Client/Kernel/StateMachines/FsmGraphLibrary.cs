using System.Reflection;

namespace Gorvash.Client.Kernel;

/// Where graphs lie, and which classes their actions may name. Nothing else can be made by a graph.
public sealed class FsmGraphLibrary(string folder, params Assembly[] moreActions)
{
    readonly Lazy<Dictionary<string, Type>> _actions = new(() => moreActions.Append(typeof(FsmStateAction).Assembly)
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(FsmStateAction)))
        .ToDictionary(type => type.Name));

    public bool Exists(string graph) => File.Exists(PathOf(graph));

    public string PathOf(string graph) => Path.Combine(folder, graph + ".json");

    internal Type? FindAction(string name) => _actions.Value.GetValueOrDefault(name);
}
