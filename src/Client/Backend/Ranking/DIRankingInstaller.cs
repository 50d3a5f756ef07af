/*
 * Registers one shared RankingController, reachable by its own type and as IRankingController,
 * along with a RankingSettings instance that holds its defaults.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client.Backend;

/// The cache of rankings.
sealed class DIRankingInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new RankingSettings());
        builder.RegisterType<RankingController>().AsSelf().As<IRankingController>().SingleInstance();
    }
}
