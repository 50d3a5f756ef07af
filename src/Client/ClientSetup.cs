using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using R3;

namespace Gorvash.Client;

/// <summary>What differs between the game in its window, a run without one, and a test.</summary>
public sealed record ClientSetup(Profile Profile, CoreServerSettings Server)
{
    /// <summary>Starts the server inside the program if necessary, and returns its address. Null if the settings name a server.</summary>
    public Func<Task<string>>? StartServer { get; init; }

    /// <summary>The screens to show. If null, the client stays in the boot scene.</summary>
    public IScreens? Screens { get; init; }

    public GameSettings Settings { get; init; } = new();

    /// <summary>Creates the boot's last task. If null, that task starts the game's features; a demo can start something else.</summary>
    public Func<Task>? AfterLogin { get; init; }

    public bool Audible { get; init; }

    /// <summary>Registers services after all others, so that they replace earlier registrations.</summary>
    public Action<ContainerBuilder>? Install { get; init; }
}

/// <summary>The client's screens. The client itself draws nothing, so the program provides them.</summary>
public interface IScreens
{
    /// <summary>Name of the node with the first scene's `SceneController`, if that scene has one.</summary>
    const string FirstSceneController = "FirstController";

    /// <summary>The scene to enter after the boot.</summary>
    ISample FirstScene { get; }

    /// <summary>All other scenes. Their ids start at 2, because the boot scene and the first scene have 0 and 1.</summary>
    IEnumerable<SceneModel> FurtherScenes => [];

    void Install(ContainerBuilder builder);

    /// <summary>Shows the splash screen. Called at the start of every boot. The splash stays until the first scene removes it.</summary>
    void ShowSplash(NodeTree tree, Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble);

    /// <summary>Creates the popup that shows errors. Only a player whose account the server doesn't know can `beginAnew`.</summary>
    Node TroublePopup(Observable<Trouble?> trouble, Action tryAgain, Action beginAnew);
}
