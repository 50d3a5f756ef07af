/*
 * Registers the services for skill and relic texts and `RelicsService`, each by its own type as
 * one shared instance.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class SkillsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SkillLocalizationService>().SingleInstance();
        builder.RegisterType<RelicLocalizationService>().SingleInstance();
        builder.RegisterType<RelicsService>().SingleInstance();
    }
}
