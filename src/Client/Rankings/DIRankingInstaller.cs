using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// The cache of rankings.
sealed class DIRankingInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        // Shorter than a match, so that its trophies show.
        builder.RegisterInstance(new RankingSettings { ExpirationDuration = TimeSpan.FromSeconds(20) });
        builder.RegisterType<GorvashRankingController>().AsSelf().As<IRankingController>().SingleInstance();
    }
}
