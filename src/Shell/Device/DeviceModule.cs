/*
 * Registers the services for adverts, tracking, achievements, notifications and sign-in, and
 * defines the example notifications. Consumers ask for the abstract types, such as
 * `VideoAdProvider` and `IAuthenticationSystem`, so an implementation can be exchanged here alone.
 */
using Autofac;

namespace Gorvash.Shell;

/// <summary>The device's services that only the shell has.</summary>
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
        // Brings the container and the catalogue that `AchievementSystem` and
        // `ProfileAchievements` need in their constructors.
        builder.RegisterModule<DiAchievementSystemInstallerExampe>();

        builder.RegisterType<ProfileGamesAccount>().SingleInstance();
        // Whatever isn't iOS gets the Android system, a desktop included.
        builder.RegisterType(OperatingSystem.IsIOS() ? typeof(IOsAuthenticationSystem) : typeof(AndroidAuthenticationSystem))
            .As<IAuthenticationSystem>()
            .SingleInstance();
    }
}

/// <summary>Two notifications, five and ten seconds after the player has turned away.</summary>
sealed class TestNotificationGenerator(TimeProvider clock) : LocalPushNotificationGenerator
{
    public override PendingNotification[] GenerateNotifications() => [Example(0), Example(1)];

    /// <summary>
    /// The index goes into each text and sets the delay: 0 gives "TITLE_0" after (0 + 1) * 5 = 5
    /// seconds, 1 gives "TITLE_1" after 10.
    /// </summary>
    PendingNotification Example(int index) =>
        new($"TITLE_{index}", $"SUBTITLE_{index}", $"DESCRIPTION_{index}", $"TEST_{index}", clock, seconds: (index + 1) * 5)
        {
            ImageUrl = $"IMAGEURL_{index}",
        };
}
