/*
 * Registers both systems as single instances, so whoever asks for the class or for `IGameService`
 * shares one state.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class OffersInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<OffersSystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<GemPackSystem>().AsSelf().As<IGameService>().SingleInstance();
    }
}
