/*
 * Registers one shared warehouse per kind of record, and the factory for characters.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client.Backend;

/// Players, their characters, and what those carry.
sealed class DICharactersInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<DataWarehouse<Item>>().As<IWarehouse<Item>>().SingleInstance();
        // `CharacterFactory` looks inventories up here, so it must share this instance with
        // whoever fills it.
        builder.RegisterType<DataWarehouse<Inventory>>().As<IWarehouse<Inventory>>().SingleInstance();
        builder.RegisterType<CharacterWarehouse>().As<IWarehouse<Character>>().SingleInstance();
        builder.RegisterType<PlayerWarehouse>().As<IWarehouse<Player>>().SingleInstance();
        builder.RegisterType<CharacterFactory>().As<ICharacterFactory>().SingleInstance();
    }
}
