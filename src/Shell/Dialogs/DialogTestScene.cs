/*
 * Offers two buttons that start a dialog, and hides them while it runs. `Install` registers the
 * services, and `Build` lays out the scene and connects the buttons. The script reports its end
 * through a callback and the graph through the listener interface, but both arrive at
 * `OnDialogFinished`, which brings the buttons back.
 */
using Autofac;

namespace Gorvash.Shell;

/// <summary>
/// Dialogs without the game: one button runs content/dialogs/dialog_test.txt, and the other the graph dialogs/dialog_test.json.
/// The script is read anew each time.
/// </summary>
sealed class DialogTestScene : ISample, IDialogEventsListener
{
    Node _buttons = null!;

    public string Name => "dialog-test";

    /// <summary>
    /// Registers what the two dialog runners are resolved with in `Build`.
    /// </summary>
    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<DIMessageBusInstaller>();
        builder.RegisterModule<MenusModule>();
        builder.RegisterType<GorvashSelectService>().As<ISelectService>().SingleInstance();
    }

    public void Build(Scene scene)
    {
        scene.Add(new Node("TestDialog") {
            new Canvas(),
            Backdrops.Violet(),
            Buttons.Big("Play", "UI_PLAY", Theme.Gold, Place.BottomCentre(460, 140).Inset(0, 48)).With(new Targetable("PLAY")),
            Panels.Row("Buttons", Place.Centre(900, 120), Theme.GapBetweenGroups).As(out _buttons).Holding(
                Buttons.Text("Script", "DIALOG_TEST_SCRIPT", Theme.Violet, Place.Item(400, 120)).As(out GorvashButton script),
                Buttons.Text("Graph", "DIALOG_TEST_GRAPH", Theme.Violet, Place.Item(400, 120)).As(out GorvashButton graph)),
        });

        // Resolved on each click and not while the scene is built.
        script.onClick += () => RunScript(scene.Scope.Resolve<DialogFromFileSystem>());
        graph.onClick += () => RunGraph(scene.Scope.Resolve<DialogFsmController>());
    }

    /// <summary>
    /// Steps need no reaction here, as only the end of a dialog matters to the buttons.
    /// </summary>
    public void OnDialogStepReached() { }

    public void OnDialogFinished()
    {
        Log.Info("#Dialog# Test dialog worked!");
        _buttons.Active = true;
    }

    void RunScript(DialogFromFileSystem scripts)
    {
        // Hidden before the launch, so that a dialog that ends at once can still show them again.
        _buttons.Active = false;
        scripts.LaunchFromFile("dialog_test", OnDialogFinished);
    }

    void RunGraph(DialogFsmController graphs)
    {
        // Without a dialog nothing would call `OnDialogFinished`, so the buttons are hidden only
        // after loading has worked.
        if (graphs.LoadDialog("test") is not { } dialog) return;

        _buttons.Active = false;
        graphs.StartDialog(dialog, this);
    }
}
