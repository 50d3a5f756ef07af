/*
 * Tells Autofac how to build the shell's models, settings, services, warehouses and systems. What
 * it registers by type here is a single instance, so the systems that ask for the same warehouse
 * or model share its state. Constructor parameters are matched by type, so a new system only has
 * to be listed here to receive the others.
 */
using Autofac;

namespace Gorvash.Shell;

/// <summary>The shell's systems and warehouses. They last for the whole run.</summary>
sealed class ShellModule : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        // One object answers to both types, so records written through one are seen through the
        // other.
        builder.RegisterType<ShellDynamicModel>().AsSelf().As<IGameDynamicModel>().SingleInstance();
        builder.RegisterModule<DeviceModule>();
        builder.RegisterInstance(new AnalyticsSettings { AreEventsLogged = true });
        builder.RegisterInstance(new FunnelSettings(["SAVER", "SPENDER"]));
        builder.RegisterInstance(CallFactoryOverwrite.Of<CallQuestsClaim, CallTownQuestsClaim>());
        builder.RegisterType<GorvashQuestPersistentService>().As<IQuestPersistentService>().SingleInstance();

        // Records whose objects don't refer to other objects need no warehouse class of their own.
        builder.RegisterGeneric(typeof(DataWarehouse<>)).As(typeof(IWarehouse<>)).SingleInstance();
        // Autofac prefers these to the open generic registration above for the warehouse
        // interfaces that they implement.
        builder.RegisterTypes(typeof(CharacterWarehouse), typeof(PlayerWarehouse), typeof(SalesWarehouse), typeof(QuestsGroupsWarehouse))
            .AsImplementedInterfaces()
            .SingleInstance();

        Type[] systems =
        [
            typeof(Warehouses), typeof(CharacterFactory), typeof(CharacterSystem), typeof(BuildingsController), typeof(BuildingSystem),
            typeof(BuildingsEventsDispatcher), typeof(ItemSystem), typeof(ChestSystem), typeof(GachaSpinSystem), typeof(FunnelSystem),
            typeof(SalesSystem), typeof(ClanSystem), typeof(QuestGoals), typeof(QuestsSystem), typeof(CoreInBoxSystem),
            typeof(CallsUnderway),
        ];
        // `Warehouses`, for one, is the same object whether it is asked for as itself or as
        // `IInitializable`.
        builder.RegisterTypes(systems).AsSelf().AsImplementedInterfaces().SingleInstance();
    }
}
