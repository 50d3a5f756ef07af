using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Reflection;

namespace Gorvash.Server;

/// <summary>Everything that one server can do: the commands, upkeeps and shared tables of this assembly and of the given ones.</summary>
sealed class Repertoire(params Assembly[] more)
{
    public static readonly Repertoire Own = new();

    readonly ConcurrentDictionary<Type, object> _found = [];

    public FrozenDictionary<string, Command> Commands { get; } =
        Discovery.All<Command>(more).ToFrozenDictionary(command => command.Path);

    public Upkeep[] Upkeeps { get; } = [.. Discovery.All<Upkeep>(more).OrderBy(step => step.Order)];

    public FrozenDictionary<string, SharedTable> SharedTables { get; } =
        Discovery.All<SharedTable>(more).ToFrozenDictionary(table => table.Name);

    /// <summary>
    /// Returns an instance of every class that derives from `T`. For kinds of classes that only one feature knows, such as `MatchPayout`.
    /// </summary>
    public T[] AllOf<T>() => (T[])_found.GetOrAdd(typeof(T), _ => Discovery.All<T>(more).ToArray());
}
