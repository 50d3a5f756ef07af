using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using R3;

namespace Gorvash.Client;

/// What the client shows of itself. It draws nothing, so the program hands these in.
public interface IScreens
{
    /// The node of the first scene's `SceneController`, if it has one.
    const string FirstSceneController = "FirstController";

    /// Where the boot leads.
    ISample FirstScene { get; }

    /// With ids from 2 up.
    IEnumerable<SceneModel> FurtherScenes => [];

    void Install(ContainerBuilder builder);

    /// At the start of every boot. It stays up until the first scene lifts it.
    void ShowSplash(NodeTree tree, Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble);

    Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain);
}
