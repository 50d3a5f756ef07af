using System.Reflection;

namespace Gorvash.Server;

/// <summary>Finds classes by reflection, so that commands, upkeeps and the like need not be listed anywhere.</summary>
static class Discovery
{
    /// <summary>Returns an instance of every class derived from `T`, here or in another assembly, in the order of their names.</summary>
    public static IEnumerable<T> All<T>(params IEnumerable<Assembly> more) => more.Prepend(typeof(T).Assembly)
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (T)Activator.CreateInstance(type)!);
}
