using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using R3;

namespace Gorvash.Client;

/// What differs between the game in its window, a run without one, and a test.
public sealed record ClientSetup(Profile Profile, CoreServerSettings Server)
{
    /// Starts the server inside the program, if it doesn't run yet, and gives its address. None when the settings name a server.
    public Func<Task<string>>? StartServer { get; init; }

    /// Without them the client stays in the boot scene.
    public IScreens? Screens { get; init; }

    public GameSettings Settings { get; init; } = new();

    /// Makes the boot's last step, for a demo that starts something else than the game's features.
    public Func<Task>? AfterLogin { get; init; }

    public bool Audible { get; init; }

    /// Bindings that come last, and so win.
    public Action<ContainerBuilder>? Install { get; init; }
}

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

    /// Beginning anew is for a player whose account the server doesn't know.
    Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action beginAnew);
}
