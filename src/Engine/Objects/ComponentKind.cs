using System.Collections.Concurrent;
using System.Reflection;
using Autofac;

namespace Gorvash.Engine;

/// What reflection says about one class of component, looked up once.
sealed class ComponentKind
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, ComponentKind> Known = new();

    readonly List<(MemberInfo Member, bool Optional)> _injected = [];
    readonly List<MemberInfo> _assigned = [];

    ComponentKind(Type type)
    {
        for (var level = type; level != typeof(Component); level = level.BaseType!)
        {
            var members = level.GetMembers(Own);
            Updates |= members.Any(member => member.Name == "OnUpdate");
            LateUpdates |= members.Any(member => member.Name == "OnLateUpdate");
            HasFirstFrame |= members.Any(member => member.Name == "OnFirstFrame");
            _assigned.AddRange(members.Where(member => member.GetCustomAttribute<AssignedAttribute>() is { Optional: false }));

            // Base classes come first, and methods last, so that a method finds the fields filled.
            _injected.InsertRange(0,
                from member in members
                let mark = member.GetCustomAttribute<InjectAttribute>(inherit: false)
                where mark is not null
                orderby member is MethodInfo
                select (member, mark.Optional));
        }
    }

    public bool Updates { get; }
    public bool LateUpdates { get; }
    public bool HasFirstFrame { get; }

    public static ComponentKind Of(Type type) => Known.GetOrAdd(type, static unknown => new ComponentKind(unknown));

    public void Inject(Component component, ILifetimeScope scope)
    {
        foreach (var (member, optional) in _injected)
        {
            object? Resolve(Type service) => scope.ResolveOptional(service) ?? (optional ? null : throw new InvalidOperationException(
                $"{component.GetType().Name}.{member.Name} on '{component.Node.Path}' needs {service.Name}, which nothing binds in scene "
                + $"'{component.Node.Scene?.Name}'. Register it in an installer."));

            switch (member)
            {
                case FieldInfo target: target.SetValue(component, Resolve(target.FieldType)); break;
                case PropertyInfo target: target.SetValue(component, Resolve(target.PropertyType)); break;
                case MethodInfo target:
                    var arguments = target.GetParameters().Select(parameter => Resolve(parameter.ParameterType)).ToArray();
                    target.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
                    break;
            }
        }
    }

    public IEnumerable<string> Unassigned(Component component) => _assigned.Count == 0 ? [] : Describe(component);

    IEnumerable<string> Describe(Component component) =>
        from member in _assigned
        where (member is FieldInfo target ? target.GetValue(component) : ((PropertyInfo)member).GetValue(component)) is null
        select $"{component.GetType().Name}.{member.Name} on '{component.Node.Path}' is not assigned. Fill it in the layout.";
}

/// A field that a layout fills.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AssignedAttribute : Attribute
{
    public bool Optional { get; init; }
}

/// Filled from the scene's scope when the component's node first hangs under a scene. A method is called with its arguments.
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    public bool Optional { get; init; }
}
