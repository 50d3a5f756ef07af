using System.Reflection;
using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// <summary>A component type as the entity store sees it. The store handles components as untyped memory.</summary>
abstract unsafe class ComponentType(int id, Layout layout)
{
    public int Id => id;
    public Layout Layout => layout;
    public string Name => layout.Type.Name;
    public bool IsSingleton { get; } = layout.Type.IsAssignableTo(typeof(ISingleton));

    public static ComponentType For(Type type, int id) =>
        (ComponentType)Activator.CreateInstance(typeof(Typed<>).MakeGenericType(type), id, Layout.Of(type))!;

    public abstract void OnAdded(Frame frame, EntityRef entity, void* component);
    public abstract void OnRemoved(Frame frame, EntityRef entity, void* component);
    public abstract void SignalAdded(Frame frame, EntityRef entity, void* component);

    sealed class Typed<T>(int id, Layout layout) : ComponentType(id, layout) where T : unmanaged, IComponent
    {
        delegate void Callback(ref T component, Frame frame, EntityRef entity);

        // Calling through the interface would box the component; a delegate to its own method works in place.
        static readonly Callback? Added = Find<IOnAdded>(), Removed = Find<IOnRemoved>();

        public override void OnAdded(Frame frame, EntityRef entity, void* component) => Added?.Invoke(ref *(T*)component, frame, entity);
        public override void OnRemoved(Frame frame, EntityRef entity, void* component) =>
            Removed?.Invoke(ref *(T*)component, frame, entity);

        public override void SignalAdded(Frame frame, EntityRef entity, void* component)
        {
            foreach (var receiver in frame.Signals.To<ISignalOnComponentAdded<T>>()) receiver.OnAdded(frame, entity, ref *(T*)component);
        }

        static Callback? Find<TInterface>() => MethodOf(typeof(TInterface))?.CreateDelegate<Callback>();

        static MethodInfo? MethodOf(Type contract) =>
            typeof(T).IsAssignableTo(contract) ? typeof(T).GetInterfaceMap(contract).TargetMethods[0] : null;
    }
}

/// <summary>
/// The component types of a match, numbered: the framework's own by name, then the game's in the order given.
/// The numbers shape frame memory, so snapshots and checksums depend on them.
/// </summary>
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
