using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// The component types of a match, numbered: the framework's own by name, then the game's in the order given.
/// The numbers shape frame memory, so snapshots and checksums depend on them.
public sealed class ComponentRegistry
{
    static readonly Type[] BuiltIn =
    [
        .. typeof(IComponent).Assembly.GetTypes()
            .Where(type => type.IsValueType && type.IsAssignableTo(typeof(IComponent)))
            .OrderBy(type => type.Name, StringComparer.Ordinal),
    ];

    readonly TypeTable<ComponentType> _byType = new();

    public ComponentRegistry(IEnumerable<Type> gameComponents)
    {
        All = [.. BuiltIn.Concat(gameComponents).Distinct().Select(ComponentType.For)];
        foreach (var component in All) _byType[TypeIndex.Of(component.Layout.Type)] = component;
    }

    internal ComponentType[] All { get; }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal ComponentType Of<T>() => _byType[TypeIndex<T>.Value] ?? throw NotRegistered(typeof(T));

    internal ComponentType? Named(string name) => Array.Find(All, component => component.Name == name);

    static InvalidOperationException NotRegistered(Type type) => new($"{type.Name} is no component of this match: list it in the ruleset.");
}
