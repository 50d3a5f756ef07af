using Autofac;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// Binds the HUD. The scene that uses it hangs `GameplayUISystem.Node` under itself, and initialises and disposes it.
sealed class GameplayUIInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(_ => GameplayUILayout.Build()).SingleInstance().ExternallyOwned();
        builder.Register((GameplayUISystem hud) => new ShownMenus(hud.Header, hud.MobileButtonsManager)).SingleInstance();
        builder.RegisterType<AlteredStatesUISettings>().SingleInstance();
    }
}
