using Autofac;

namespace Gorvash.Client.Game;

/// The features, one module each. They are started and ticked in this order.
public sealed class GorvashInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
    }
}
