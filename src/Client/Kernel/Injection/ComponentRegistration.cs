using Autofac;
using Autofac.Builder;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public static class ComponentRegistration
{
    /// One shared service that is also a component: it gets a node of its own in the scene that binds it.
    public static IRegistrationBuilder<T, ConcreteReflectionActivatorData, SingleRegistrationStyle> RegisterOnNode<T>(
        this ContainerBuilder builder) where T : Component =>
        builder.RegisterType<T>().SingleInstance()
            .OnActivating(made => made.Context.Resolve<Scene>().Add(new Node(typeof(T).Name) { made.Instance }));
}
