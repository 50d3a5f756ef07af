using System.Collections.Concurrent;
using System.Reflection;
using Autofac;

namespace Gorvash.Engine;

/// <summary>
/// Marks a member that is filled from the scene's scope when the component's node is first put under a scene. A marked method is called
/// then, with its arguments taken from the scope. Classes that the scope itself creates take their services in the constructor instead.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    public bool Optional { get; init; }
}

/// <summary>The [Inject] members of one class, looked up once.</summary>
sealed class Injection
{
    static readonly ConcurrentDictionary<Type, Injection> Known = new();

    readonly List<(MemberInfo Member, bool Optional)> _members = [];

    Injection(Type type)
    {
        // Base classes come first, and methods last, so that a method finds the fields filled.
        if (type.BaseType is { } inherited) _members.AddRange(Of(inherited)._members);
        _members.AddRange(
            from member in type.GetMembers(ComponentKind.Own)
            let mark = member.GetCustomAttribute<InjectAttribute>(inherit: false)
            where mark is not null
            orderby member is MethodInfo
            select (member, mark.Optional));
    }

    public static Injection Of(Type type) => Known.GetOrAdd(type, static unknown => new Injection(unknown));

    public void Fill(object target, Scene scene)
    {
        foreach (var (member, optional) in _members)
        {
            object? Resolve(Type service) => scene.Scope.ResolveOptional(service) ?? (optional ? null : throw new InvalidOperationException(
                $"{target.GetType().Name}.{member.Name}{Place(target)} needs {service.Name}, which nothing binds in scene '{scene.Name}'. "
                + "Register it in an installer."));

            switch (member)
            {
                case FieldInfo field: field.SetValue(target, Resolve(field.FieldType)); break;
                case PropertyInfo property: property.SetValue(target, Resolve(property.PropertyType)); break;
                case MethodInfo method:
                    var arguments = method.GetParameters().Select(parameter => Resolve(parameter.ParameterType)).ToArray();
                    method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
                    break;
            }
        }
    }

    static string Place(object target) => target is Component component ? $" on '{component.Node.Path}'" : "";
}
