/*
 * Registers the achievement platform and one shared `AchievementSystem`, which is also found as
 * `IInitializable`. `IsForiOS` chooses both the system and the hook that a derived class fills, so
 * that the ids and the way of sending progress match.
 */
using Autofac;

namespace Gorvash.Shell;

/// <summary>A game derives from it, to bind its containers and its `AchievementCatalogue`.</summary>
abstract class DiAchievementSystemInstaller : Module
{
    /// <summary>
    /// Follows the running system unless it is set at creation.
    /// </summary>
    public bool IsForiOS { get; init; } = OperatingSystem.IsIOS();

    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<ProfileAchievements>().SingleInstance();
        builder.RegisterType(IsForiOS ? typeof(iOSAchievementSystem) : typeof(AndroidAchievementSystem))
            .As<AchievementSystem, IInitializable>()
            .SingleInstance();

        if (IsForiOS) InstalliOSContainer(builder);
        else InstallAndroidContainer(builder);
    }

    protected abstract void InstallAndroidContainer(ContainerBuilder builder);

    protected abstract void InstalliOSContainer(ContainerBuilder builder);
}
