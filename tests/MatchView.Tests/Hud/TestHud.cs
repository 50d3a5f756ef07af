using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;

namespace Gorvash.MatchView.Tests.Hud;

/// <summary>The real HUD with the real content, without a window or a match.</summary>
public abstract class TestHud : IStageUIService, IWavesUIService, IUILeaderboardService, IGameplayShopCommandsService,
    IStickersUIService, IDisposable
{
    protected TestHud()
    {
        Tree = new NodeTree(install: builder =>
        {
            builder.RegisterModule(new EngineModule(ContentFolder.Root));
            builder.RegisterModule<AudioModule>();
            builder.RegisterModule<GameplayUIInstaller>();
            builder.RegisterInstance(this).As<IStageUIService, IWavesUIService, IUILeaderboardService>()
                .As<IGameplayShopCommandsService, IStickersUIService>().ExternallyOwned();
        });
        Hud = Tree.Main.Scope.Resolve<GameplayUISystem>();
        Tree.Add(Hud.Node);
        Hud.Initialize();
        Run();
    }

    protected NodeTree Tree { get; }
    protected GameplayUISystem Hud { get; }
    protected int TimesLeft { get; private set; }

    /// <summary>Orders that the HUD has sent to the match, which never answers.</summary>
    protected List<string> Orders { get; } = [];

    /// <summary>Whether an order is still on its way to the match.</summary>
    protected bool IsLineDown { get; set; }

    string IStageUIService.LoadedStageId => "STAGE";
    bool IGameplayShopCommandsService.IsOrderUnderway => IsLineDown;

    string IStageUIService.GetStageName(string stageId) => "Court";
    string IStageUIService.GetStageHeaderIllustration(string stageId) => "stage_courtyard";
    string IWavesUIService.GetWaveName(string waveId) => "Waves";
    void IUILeaderboardService.BackToMain() => TimesLeft++;

    void IGameplayShopCommandsService.BuyRelic(int shopIndex) => Orders.Add($"buy {shopIndex}");

    void IGameplayShopCommandsService.Refresh() => Orders.Add("refresh");

    void IGameplayShopCommandsService.ReadyToFinish() => Orders.Add("ready");

    void IStickersUIService.ShowSticker(eStickerType type) => Orders.Add($"{type}");

    public void Dispose()
    {
        Hud.Dispose();
        Tree.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Run(float seconds = 0)
    {
        for (var steps = Math.Max(1, (int)(seconds * 60)); steps > 0; steps--)
        {
            Tree.Step(1f / 60);
            Hud.Tick(1f / 60);
        }
    }

    /// <summary>Moves the pointer to a point in pixels. Here, y points up.</summary>
    protected void Point(Vector2 at) => Tree.Input.MovePointer(at with { Y = Tree.ScreenSize.Y - at.Y });

    protected void Tap(Key key)
    {
        Tree.Input.Press(key);
        Tree.Input.Release(key);
        Run(.04f);
    }

    protected static IEnumerable<string> TextsOf(Component widget) =>
        widget.Node.GetAllInChildren<Label>().Where(label => label.IsRunning).Select(label => label.Text);
}
