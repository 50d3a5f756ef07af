using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class EnemiesInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<EnemyService>().SingleInstance();
    }
}
