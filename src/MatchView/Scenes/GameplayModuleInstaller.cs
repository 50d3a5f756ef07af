using Autofac;
using Gorvash.Client;

namespace Gorvash.MatchView;

/// <summary>Registers the services that live as long as a match's scene.</summary>
sealed class GameplayModuleInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule<MatchLooksModule>();
        builder.RegisterModule<GameplayUIInstaller>();
        builder.RegisterType<GameplaySystem>().SingleInstance();
        builder.RegisterType<EntityViewsManager>().SingleInstance();

        // The kinds of entity, started in this order: each one's events service, view factory and presenter.
        Kind<CharacterEventsService, CharacterEntityView.Factory>(builder);
        builder.RegisterType<CharacterEventsListener>().As<ICharacterEventsListener>();
        Kind<EnemyEventsService, EnemyEntityView.Factory>(builder);
        builder.RegisterType<EnemyEventsListener>();
        Kind<AttackEventsService, AttackEntityView.Factory>(builder);
        Kind<TechniqueEventsService, TechniqueEntityView.Factory>(builder);
        builder.RegisterType<TechniqueEventsListener>();
        Kind<DoorEventsService, DoorEntityView.Factory>(builder);
        builder.RegisterType<DoorSwitchView.Factory>().As<IEntityViewFactory>().SingleInstance();
        builder.RegisterType<TriggerAreaEventsService>().As<IEntityEventsService>().SingleInstance();
        Kind<BoosterSpawnerEventsService, BoosterSpawnerView.Factory>(builder);
        builder.RegisterType<BoosterView.Factory>().As<IEntityViewFactory>().SingleInstance();
        Kind<GameplayMatchEventsService, GameplayMatchEntityView.Factory>(builder);
        builder.RegisterType<GameplayMatchEventsListener>().As<IGameplayMatchEventsListener>();
        builder.RegisterType<GameplayShopEventsService>().As<IEntityEventsService>().SingleInstance();
        builder.RegisterType<FighterEffects>();
        builder.RegisterType<LocalIndicators>().SingleInstance();
        builder.RegisterType<DefinitiveAimer>().SingleInstance();
        builder.RegisterType<GameplayEffectsUseCases>().SingleInstance();
        builder.RegisterType<GameplayAnalyticsService>().SingleInstance();
        builder.RegisterType<GameplayShopUIModelRepository>().SingleInstance();
        builder.RegisterType<GameplayShopCommandsService>().As<IGameplayShopCommandsService>().SingleInstance();
        builder.RegisterType<RelicLocalizationService>().SingleInstance();
        builder.RegisterType<StickersUIService>().As<IStickersUIService>().SingleInstance();
        builder.RegisterType<PlayerNames>().SingleInstance();

        builder.RegisterType<GameplayMatchCachedStateService>().SingleInstance();
        builder.RegisterType<AttackViewDataPoolService>().As<IAttackViewDataPoolService>().SingleInstance();
        builder.RegisterType<AttackModelRepository>().As<IAttackModelRepository>().SingleInstance();
        builder.RegisterType<CharacterUIModelRepository>().As<ICharacterUIModelRepository>().SingleInstance();
        builder.RegisterType<GameplayMatchUIModelRepository>().As<IGameplayMatchUIModelRepository>().SingleInstance();
        builder.RegisterType<GameplayBotsService>().As<IGameplayBotsService>().SingleInstance();
        builder.RegisterType<StageUIService>().As<IStageUIService>().SingleInstance();
        builder.RegisterType<WavesUIService>().As<IWavesUIService>().SingleInstance();
        builder.RegisterType<UILeaderboardService>().As<IUILeaderboardService>().SingleInstance();
    }

    static void Kind<TService, TFactory>(ContainerBuilder builder) where TService : IEntityEventsService where TFactory : IEntityViewFactory
    {
        builder.RegisterType<TService>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<TFactory>().AsSelf().As<IEntityViewFactory>().SingleInstance();
    }
}
