/*
 * Registers the reminder settings as one shared object, and LocalPushNotificationApi under its own
 * type and as IInitializable.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class NotificationsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new ReminderSettings());
        builder.RegisterOnNode<LocalPushNotificationApi>().AsSelf().As<IInitializable>();
    }
}
