using Autofac;
using Gorvash.Client;
using Gorvash.Workshop.Services;

namespace Gorvash.Workshop.Shell;

/// The device's services that only the shell has.
sealed class DeviceModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new IronSourceSettings());
        builder.RegisterOnNode<SampleAdNetwork>();
        builder.RegisterType<IronSourceVideoProvider>().As<VideoAdProvider>().SingleInstance();
        builder.RegisterType<VideoAdSystem>().SingleInstance();
        builder.RegisterType<IdfaSystem>().SingleInstance();

        builder.RegisterType<TestNotificationGenerator>().As<LocalPushNotificationGenerator>().SingleInstance();
        builder.RegisterModule<DiAchievementSystemInstallerExampe>();

        builder.RegisterType<ProfileGamesAccount>().SingleInstance();
        builder.RegisterType(OperatingSystem.IsIOS() ? typeof(IOsAuthenticationSystem) : typeof(AndroidAuthenticationSystem))
            .As<IAuthenticationSystem>()
            .SingleInstance();
    }
}
