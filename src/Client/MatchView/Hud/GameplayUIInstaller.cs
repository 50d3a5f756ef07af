using Autofac;
using Gorvash.Engine.UI;

namespace Gorvash.Client.MatchView;

/// Binds the HUD. The scene that uses it hangs `GameplayUISystem.Node` under itself, and initialises and disposes it.
public sealed class GameplayUIInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(_ => GameplayUILayout.Build()).SingleInstance().ExternallyOwned();
        builder.RegisterType<AlteredStatesUISettings>().SingleInstance();
    }
}
