using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Reflection;

namespace Gorvash.Server;

/// <summary>All that one server can do: what is found in this assembly, and in those that it was told to search as well.</summary>
sealed class Repertoire(params Assembly[] more)
{
    public static readonly Repertoire Own = new();

    readonly ConcurrentDictionary<Type, object> _found = [];

    public FrozenDictionary<string, Command> Commands { get; } =
        Discovery.All<Command>(more).ToFrozenDictionary(command => command.Path);

    public Upkeep[] Upkeeps { get; } = [.. Discovery.All<Upkeep>(more).OrderBy(step => step.Order)];

    public FrozenDictionary<string, SharedTable> SharedTables { get; } =
        Discovery.All<SharedTable>(more).ToFrozenDictionary(table => table.Name);

    /// <summary>Returns an instance of every class derived from `T`. For kinds that only one feature knows, such as payouts.</summary>
    public T[] AllOf<T>() => (T[])_found.GetOrAdd(typeof(T), _ => Discovery.All<T>(more).ToArray());
}
