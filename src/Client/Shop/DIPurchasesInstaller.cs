/*
 * Registers the purchase system and the premium prices as single instances; InGameSystem is the
 * same object under its own type and both interfaces.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// What is bought with the game's own currencies.
sealed class DIPurchasesInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<InGameSystem>().AsSelf().As<IInGameSystem, IInitializable>().SingleInstance();
        builder.RegisterType<PremiumPrices>().As<IPremiumPrices>().SingleInstance();
    }
}
