using System.Reflection;

namespace Gorvash.Server;

/// <summary>What comes in dozens is found, not listed.</summary>
static class Discovery
{
    /// <summary>One of every class that derives from this one, here or in another assembly, in the order of their names.</summary>
    public static IEnumerable<T> All<T>(params IEnumerable<Assembly> more) => more.Prepend(typeof(T).Assembly)
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (T)Activator.CreateInstance(type)!);
}
