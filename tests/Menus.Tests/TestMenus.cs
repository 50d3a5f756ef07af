using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.MatchView;

namespace Gorvash.Menus.Tests;

/// <summary>The menus without a game behind them. Tests use mouse and keyboard on them, as a player does.</summary>
public abstract class TestMenus : IDisposable, IWallet
{
    protected TestMenus()
    {
        Tree = Showroom.NewTree();
        Scene = Tree.LoadScene("Menus", SceneMode.Single, builder =>
        {
            builder.RegisterModule<DIMessageBusInstaller>();
            builder.RegisterModule<MenusModule>();
            builder.RegisterType<GorvashSelectService>().As<ISelectService>().SingleInstance();
            builder.RegisterInstance(this).AsImplementedInterfaces().ExternallyOwned();
        });
        UI = Resolve<GorvashUISystem>();
    }

    protected LogCapture Logged { get; } = Log.Capture();

    protected NodeTree Tree { get; }

    protected Scene Scene { get; }

    protected GorvashUISystem UI { get; }

    protected List<string> Heard { get; } = [];

    protected int Balance { get; set; } = 100;

    protected bool IsGateShut => Tree.Main.Scope.Resolve<UIStage>().Filter.IsOn;

    int IWallet.GetAmount(eResource resource) => Balance;

    public void Dispose()
    {
        Tree.Dispose();
        Logged.Dispose();
    }

    protected T Resolve<T>() where T : notnull => Scene.Scope.Resolve<T>();

    /// <summary>Opens a screen with the given content, and waits until it stands still.</summary>
    protected GorvashMenuView Open(params ReadOnlySpan<Node> content)
    {
        var view = UI.Add<GorvashMenuView>(Frames.Bare(new GorvashMenuView(), content));
        UI.ShowMenu(view);
        Settle();
        return view;
    }

    protected void Settle() => Tree.Run(1);

    protected void PointAt(Node node, float right = 0)
    {
        var centre = node.Rect.InWindow.Centre;
        Tree.Input.MovePointer(new(centre.X + right, Tree.ScreenSize.Y - centre.Y));
    }

    protected void Click(Component target)
    {
        PointAt(target.Node);
        Tap(Key.MouseLeft);
    }

    protected void Tap(Key key)
    {
        Tree.Input.Press(key);
        Tree.Step(1 / 60f);
        Tree.Input.Release(key);
        Tree.Step(1 / 60f);
    }
}
