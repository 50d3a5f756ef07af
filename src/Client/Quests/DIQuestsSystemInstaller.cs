/*
 * Registers the shared stores of quests and quest groups with Autofac.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// Quests, their groups, and the plain progress counters.
sealed class DIQuestsSystemInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<DataWarehouse<Quest>>().As<IWarehouse<Quest>>().SingleInstance();
        // Its constructor takes IWarehouse<Quest>, so groups find their quests in the store above.
        builder.RegisterType<QuestsGroupsWarehouse>().As<IWarehouse<QuestGroup>>().SingleInstance();
    }
}
