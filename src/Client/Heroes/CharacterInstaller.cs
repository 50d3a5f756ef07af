/*
 * Registers the hero services as single instances. The two that are also exposed as `IGameService`
 * are the same object whichever way they are resolved, so state set up through that interface is
 * seen by direct users.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class CharacterInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GorvashCharacterSystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<GorvashCharactersEventsEmitter>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<CharacterSelectedService>().SingleInstance();
        builder.RegisterType<CharacterUseCases>().SingleInstance();
    }
}
