using Autofac;
using Gorvash.Client.Services;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// The HUD without a match behind it, and what its screens need to open alone.
public abstract class HudSample : ISample, IStageUIService, IWavesUIService, IUILeaderboardService
{
    Scene _scene = null!;

    public abstract string Name { get; }

    public (string Hero, string Name)[] Players { get; } =
        [("HERO_DIZ", "Marlow"), ("HERO_DOVEDU", "Tinka"), ("HERO_VOZI", "Oskari"), ("HERO_RIDADEZ", "Bram")];

    string IStageUIService.LoadedStageId => "STAGE_SAMPLE";

    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule<AudioModule>();
        builder.RegisterModule<GameplayUIInstaller>();
        builder.RegisterInstance(this).As<IStageUIService, IWavesUIService, IUILeaderboardService>();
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
    string IWavesUIService.GetWaveName(string waveId) => "Copper waves III";
    void IUILeaderboardService.BackToMain() => _scene.Tree.Quit();

    protected abstract void Show(GameplayUISystem hud, Scene scene);

    sealed class Ticker(GameplayUISystem hud) : Component
    {
        protected override void OnUpdate() => hud.Tick(Clock.Delta);
    }
}
