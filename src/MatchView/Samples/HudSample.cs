using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Shows the HUD without a match, and provides the services that its screens need.</summary>
public abstract class HudSample : ISample, IStageUIService, IWavesUIService, IUILeaderboardService, IGameplayShopCommandsService,
    IStickersUIService, IMatchLines
{
    static readonly string[][] Relics =
        [["006", "005", "007"], ["002", "011", "003", "014", "021", "030"], ["004", "006"], ["008", "011", "040", "027"]];

    Scene _scene = null!;

    public abstract string Name { get; }

    public virtual (string Hero, string Name)[] Players { get; } =
        [("HERO_DIZ", "Marlow"), ("HERO_DOVEDU", "Tinka"), ("HERO_VOZI", "Oskari"), ("HERO_RIDADEZ", "Bram")];

    public virtual bool IsReconnecting => false;

    GameplayUISystem Hud => _scene.Scope.Resolve<GameplayUISystem>();

    string IStageUIService.LoadedStageId => "STAGE_SAMPLE";

    bool IGameplayShopCommandsService.IsOrderUnderway => false;

    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<AudioModule>();
        builder.RegisterModule<GameplayUIInstaller>();
        builder.RegisterInstance(this).As<IStageUIService, IWavesUIService, IUILeaderboardService>()
            .As<IGameplayShopCommandsService, IStickersUIService, IMatchLines>();
    }

    public void Build(Scene scene)
    {
        _scene = scene;
        var hud = scene.Scope.Resolve<GameplayUISystem>();
        scene.Add(hud.Node).Add(new Ticker(hud));
        hud.Initialize();
        Show(hud, scene);
    }

    string IStageUIService.GetStageName(string stageId) => "Mossy Court";
    string IStageUIService.GetStageHeaderIllustration(string stageId) => "stage_courtyard";

    string IWavesUIService.GetWaveName(string waveId) => "Copper waves III";
    void IUILeaderboardService.BackToMain() => _scene.Tree.Quit();

    void IGameplayShopCommandsService.BuyRelic(int shopIndex) => Hud.ShopMenu.RenewCards();

    void IGameplayShopCommandsService.Refresh() => Hud.ShopMenu.RenewCards();

    void IGameplayShopCommandsService.ReadyToFinish() => Hud.ShopMenu.SetData(Hud.ShopMenu.Model with { isReadyToFinish = true });

    PlayerLine IMatchLines.LineOf(int player) => PlayerLine.Heard;

    void IStickersUIService.ShowSticker(eStickerType type) => Hud.StickerHolderWidgetsPool.Live.FirstOrDefault()?.Show(type);

    protected static RelicsUIModel RelicsOf(int player) =>
        new(0, [4, 5, 6], [.. Relics[player].Select((relic, slot) => new RelicSlotUIModel(relic, $"relic_{relic}", 1 + (slot + 1) % 3))]);

    protected abstract void Show(GameplayUISystem hud, Scene scene);

    sealed class Ticker(GameplayUISystem hud) : Component
    {
        protected override void OnUpdate() => hud.Tick(Clock.Delta);
    }
}
