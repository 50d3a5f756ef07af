/*
 * Registers one shared `NewsSystem`, reachable as itself and among the `IGameService`s.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class NewsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<NewsSystem>().AsSelf().As<IGameService>().SingleInstance();
}
