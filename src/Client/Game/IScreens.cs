using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Engine;
using R3;

namespace Gorvash.Client.Game;

/// What the client shows of itself. It draws nothing, so the program hands these in.
public interface IScreens
{
    /// Where the boot leads.
    ISample FirstScene { get; }

    void Install(ContainerBuilder builder);

    Node BootScreen(Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble);

    Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain);
}
