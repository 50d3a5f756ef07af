/*
 * Sets up one example achievement for either platform. Each container turns the game's id into a
 * native id and other ids into an empty string, which `AchievementSystem` takes as unknown. `Bind`
 * enters the same native id in the catalogue; if the two differed, `ProfileAchievements` would
 * refuse to store progress.
 */
using Autofac;

namespace Gorvash.Shell;

sealed class AndroidAchievementsContainer : IAchievementsContainer
{
    public const string Placeholder = "THE GAMES SERVICE'S CONSTANT GOES HERE";

    public string GetAchivementNativeId(string id) => id == DiAchievementSystemInstallerExampe.Achievement ? Placeholder : "";
}

sealed class iOSAchievementsContainer : IAchievementsContainer
{
    public const string Placeholder = "THE STORE'S ACHIEVEMENT CODE GOES HERE";

    public string GetAchivementNativeId(string id) => id == DiAchievementSystemInstallerExampe.Achievement ? Placeholder : "";
}

sealed class DiAchievementSystemInstallerExampe : DiAchievementSystemInstaller
{
    public const string Achievement = "ACHIEVEMENT_01";

    /// <summary>
    /// In `ProfileAchievements.Increment`, one step from 0 gives (0 + 1) * 100 / 4 = 25 percent,
    /// and the fourth reaches 100.
    /// </summary>
    const int Steps = 4;

    protected override void InstallAndroidContainer(ContainerBuilder builder) =>
        Bind(builder, new AndroidAchievementsContainer(), AndroidAchievementsContainer.Placeholder);

    protected override void InstalliOSContainer(ContainerBuilder builder) =>
        Bind(builder, new iOSAchievementsContainer(), iOSAchievementsContainer.Placeholder);

    static void Bind(ContainerBuilder builder, IAchievementsContainer container, string nativeId)
    {
        // Registered under the parameter's type, `IAchievementsContainer`, which is what the
        // achievement system asks for.
        builder.RegisterInstance(container);
        builder.RegisterInstance(new AchievementCatalogue(new Dictionary<string, int> { [nativeId] = Steps }));
    }
}
