/*
 * Registers the building services as single instances, so that their consumers share the same
 * state.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client.Backend;

/// The shared rules, and with them capacities and premium prices.
sealed class DIBuildingServiceInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<BuildingsController>().SingleInstance();
        builder.RegisterType<DataWarehouse<Building>>().As<IWarehouse<Building>>().SingleInstance();
        // Both services lead to one object, so `UserController` gets its prices from this same
        // `BuildingSystem`.
        builder.RegisterType<BuildingSystem>().AsSelf().As<IPremiumPrices>().SingleInstance();
    }
}
