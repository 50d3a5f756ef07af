/*
 * Registers one message bus, the same object by class or by interface, and one controller
 * reachable only as `IMessageBusGlobalSubscriber`.
 */
using Autofac;

namespace Gorvash.Client.Kernel;

public sealed class DIMessageBusInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<MessageBus>().AsSelf().As<IMessageBus>().SingleInstance();
        builder.RegisterType<MessageBusController>().As<IMessageBusGlobalSubscriber>().SingleInstance();
    }
}
