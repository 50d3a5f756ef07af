/*
 * Registers the settings, the journal and the controller with Autofac as shared objects, so that a
 * request for `AnalyticsController` and one for `IAnalyticsProvider` get the same controller.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class DIAnalyticsControllerInstaller(string journalPath) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new AnalyticsSettings());
        builder.RegisterInstance(new AppsFlyerSettings());
        builder.Register(context => new AnalyticsJournal(journalPath, context.Resolve<TimeProvider>())).SingleInstance();
        builder.RegisterType<AnalyticsController>().AsSelf().As<IAnalyticsProvider>().SingleInstance();
    }
}
