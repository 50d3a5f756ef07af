/*
 * Fills the container with the kernel's settings and services, each a single instance shared by
 * all who resolve it.
 */
using Autofac;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>Registers the basic services that every feature uses.</summary>
sealed class DIKernelInstaller(KernelSettings settings) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(settings);
        builder.RegisterInstance(new AssertionSystemSettings());
        // The log level is read once, while the container is built; changing it later does not
        // alter this setting.
        builder.RegisterInstance(new TaskManagerSettings(EnableTaskLogs: Log.IsOn(LogLevel.Info)));
        builder.RegisterModule<DIMessageBusInstaller>();
        builder.RegisterType<JsonSystem>().As<IJsonSystem>().SingleInstance();
        // Both registrations lead to the same object, so events sent through the interface can be
        // read from the class.
        builder.RegisterType<LocalAnalytics>().AsSelf().As<IAnalyticsProvider>().SingleInstance();
        builder.RegisterType<AssertionSystem>().As<IAssertionSystem>().SingleInstance();
        // Created on first use, because the folder comes from `ContentFiles`, which the container
        // must be able to resolve by then.
        builder.Register(context => new FsmGraphLibrary(context.Resolve<ContentFiles>().PathOf("graphs"))).SingleInstance();
    }
}
