using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Binds the three models that last for the whole run: the game data, the player's records and the account.</summary>
sealed class GorvashProjectInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GorvashGameStaticModel>().AsSelf().As<IGameStaticModel>().SingleInstance();
        builder.RegisterType<GorvashGameDynamicModel>().AsSelf().As<IGameDynamicModel>().SingleInstance();
        builder.RegisterType<GorvashHollowkinsUserModel>().AsSelf().As<UserModel, ITutorialState>().SingleInstance();
        builder.RegisterType<MissingStaticReporter>().As<IInitializable>().SingleInstance();
        builder.RegisterType<StatisticsSystem>().As<IStatisticsProvider>().SingleInstance();
    }
}

/// <summary>Reports each lookup of something that is missing in the game data to analytics.</summary>
sealed class MissingStaticReporter(IGameStaticModel gameData, IAnalyticsProvider analytics) : IInitializable, IDisposable
{
    public void Initialize() => gameData.MissingStatic += Report;

    public void Dispose() => gameData.MissingStatic -= Report;

    void Report(string message) => analytics.SendEvent(new ErrorEvent("MISSING_STATIC", ESeverity.Critical, message));
}
