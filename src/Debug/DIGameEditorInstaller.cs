using Autofac;
using Gorvash.MatchView;

namespace Gorvash.Debug;

/// <summary>Registers the editor. The editor and its menus live in the main scene, so they outlast every restart of the game.</summary>
sealed class DIGameEditorInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterTypes(typeof(GameEditor), typeof(GameEditorSettings), typeof(DebugOutput)).SingleInstance();
        builder.RegisterType<GameEditorRegister>().As<IInitializable>().SingleInstance();
    }
}

sealed class GameEditorRegister(NodeTree tree, GameEditor editor, GameEditorSettings settings, DebugOutput output, RestartManager restart)
    : IInitializable
{
    /// <summary>In the order in which the bar shows them.</summary>
    static readonly Type[] Menus =
    [
        typeof(TestUIGameEditorMenu), typeof(TestUIGameEditorMenu2), typeof(CoreServerGameEditorMenu), typeof(PlayerInfoGameEditorMenu),
        typeof(CheatsGameEditorMenu),
    ];

    public void Initialize()
    {
        foreach (var menu in Menus) editor.RegisterMenu((IGameEditorMenu)tree.Main.Scope.Construct(menu));

        var shortcuts = new EditorShortcutService(
            new([Key.F1], "Show or hide", editor.Toggle),
            new([Key.F2], "Cheats", ShowCheats),
            new([Key.F3], "Pictures a second", ToggleFPSCounter),
            new([Key.F5], "Restart", restart.Restart));

        var view = new GameEditorView(editor, settings, output, shortcuts);
        tree.Add(new Node("GameEditor") { shortcuts, new LongPress(editor.Toggle), view });
    }

    void ShowCheats()
    {
        editor.IsShown = true;
        editor.StartNewMenuStack(CheatsGameEditorMenu.MenuName);
    }

    /// <summary>Does nothing outside a match, which alone has the counter.</summary>
    void ToggleFPSCounter()
    {
        foreach (var counter in tree.Running<FPSCounter>()) counter.IsShown ^= true;
    }
}
