using Autofac;
using Gorvash.Client;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>Registers the match's services that outlive its scene. Load this module in the main scope.</summary>
public sealed class MatchViewModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GameplaySceneLoader>().As<IGameplaySceneLoader>().SingleInstance();
        builder.RegisterType<TutorialScene>().SingleInstance();
        builder.RegisterType<GameplayTutorialService>().As<IGameplayTutorialService>().SingleInstance();
        builder.RegisterType<MatchResultCacheService>().AsSelf().As<IMultiplayerMatchService>().SingleInstance();
        builder.RegisterType<MatchRoom>().SingleInstance();
        builder.RegisterType<Discoveries>().As<IDiscoveries>();
        builder.RegisterType<StageTemplates>().SingleInstance();
        builder.RegisterType<StageLoader>().SingleInstance();
        builder.RegisterType<StageSelectorService>().As<IStageSelectorService>().SingleInstance();
    }
}
