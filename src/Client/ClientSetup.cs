using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using R3;

namespace Gorvash.Client;

/// <summary>What differs between the game in its window, a run without one, and a test.</summary>
public sealed record ClientSetup(Profile Profile, CoreServerSettings Server)
{
    /// <summary>Starts the server inside the program, if it doesn't run yet, and gives its address. None when the settings name a server.</summary>
    public Func<Task<string>>? StartServer { get; init; }

    /// <summary>Without them the client stays in the boot scene.</summary>
    public IScreens? Screens { get; init; }

    public GameSettings Settings { get; init; } = new();

    /// <summary>Makes the boot's last step, for a demo that starts something else than the game's features.</summary>
    public Func<Task>? AfterLogin { get; init; }

    public bool Audible { get; init; }

    /// <summary>Bindings that come last, and so win.</summary>
    public Action<ContainerBuilder>? Install { get; init; }
}

/// <summary>What the client shows of itself. It draws nothing, so the program hands these in.</summary>
public interface IScreens
{
    /// <summary>The node of the first scene's `SceneController`, if it has one.</summary>
    const string FirstSceneController = "FirstController";

    /// <summary>Where the boot leads.</summary>
    ISample FirstScene { get; }

    /// <summary>With ids from 2 up.</summary>
    IEnumerable<SceneModel> FurtherScenes => [];

    void Install(ContainerBuilder builder);

    /// <summary>At the start of every boot. It stays up until the first scene lifts it.</summary>
    void ShowSplash(NodeTree tree, Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble);

    /// <summary>Beginning anew is for a player whose account the server doesn't know.</summary>
    Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action beginAnew);
}
