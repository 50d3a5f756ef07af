/*
 * Registers one shared GorvashQuestsSystem, resolved by its own type or as IGameService.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class QuestsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<GorvashQuestsSystem>().AsSelf().As<IGameService>().SingleInstance();
}
