using Autofac;
using Autofac.Builder;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public static class ScopeExtensions
{
    /// <summary>Makes an object of a class that need not be registered, with its constructor's arguments from the scope.</summary>
    public static object Construct(this IComponentContext scope, Type type)
    {
        var constructor = type.GetConstructors().Single();
        return constructor.Invoke([.. constructor.GetParameters().Select(parameter => scope.Resolve(parameter.ParameterType))]);
    }
}

public static class ComponentRegistration
{
    /// <summary>Registers a component as a single shared service. It gets a node of its own in the scene that registers it.</summary>
    public static IRegistrationBuilder<T, ConcreteReflectionActivatorData, SingleRegistrationStyle> RegisterOnNode<T>(
        this ContainerBuilder builder) where T : Component =>
        builder.RegisterType<T>().SingleInstance()
            .OnActivating(made => made.Context.Resolve<Scene>().Add(new Node(typeof(T).Name) { made.Instance }));
}
