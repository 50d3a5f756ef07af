using System.Collections.Concurrent;
using System.Reflection;

namespace Gorvash.Engine;

/// <summary>What reflection says about one class of component, looked up once.</summary>
sealed class ComponentKind
{
    public const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, ComponentKind> Known = new();

    readonly List<MemberInfo> _assigned = [];

    ComponentKind(Type type)
    {
        Injection = Injection.Of(type);
        for (var level = type; level != typeof(Component); level = level.BaseType!)
        {
            var members = level.GetMembers(Own);
            Updates |= members.Any(member => member.Name == "OnUpdate");
            LateUpdates |= members.Any(member => member.Name == "OnLateUpdate");
            HasFirstFrame |= members.Any(member => member.Name == "OnFirstFrame");
            _assigned.AddRange(members.Where(member => member.GetCustomAttribute<AssignedAttribute>() is { Optional: false }));
        }
    }

    public Injection Injection { get; }
    public bool Updates { get; }
    public bool LateUpdates { get; }
    public bool HasFirstFrame { get; }

    public static ComponentKind Of(Type type) => Known.GetOrAdd(type, static unknown => new ComponentKind(unknown));

    public IEnumerable<string> Unassigned(Component component) => _assigned.Count == 0 ? [] : Describe(component);

    IEnumerable<string> Describe(Component component) =>
        from member in _assigned
        where (member is FieldInfo target ? target.GetValue(component) : ((PropertyInfo)member).GetValue(component)) is null
        select $"{component.GetType().Name}.{member.Name} on '{component.Node.Path}' is not assigned. Fill it in the layout.";
}

/// <summary>
/// Marks a field or property that a layout must fill.
/// If it is still null when the component joins a scene, an error is logged, unless it is `Optional`.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AssignedAttribute : Attribute
{
    public bool Optional { get; init; }
}
