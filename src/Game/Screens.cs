using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Client.Game;
using Gorvash.Engine;
using Gorvash.Look;
using Gorvash.MatchView;
using R3;

namespace Gorvash.Game;

sealed record Screens(ISample FirstScene) : IScreens
{
    public void Install(ContainerBuilder builder) => builder.RegisterModule<MatchViewModule>();

    public Node BootScreen(Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble) => ShellLayout.Boot(progress, trouble);

    public Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain) => ShellLayout.Popup(trouble, tryAgain);
}
