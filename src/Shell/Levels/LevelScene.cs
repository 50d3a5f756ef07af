/*
 * Builds a stage with a hero on a podium and a button, also reached by Escape, that leads back to
 * the client's first scene. `Build` fills the component's fields through `out` arguments and adds
 * it to the node last, so `OnCreated` finds them set.
 */
using Gorvash.Client;

namespace Gorvash.Workshop.Shell;

/// Where a game on the shell would be played. The way back leads behind the loading screen.
sealed class LevelScene : Component
{
    public const int Id = 2;

    [Inject] readonly Kernel _kernel = null!;
    [Inject] readonly DefaultLoadingScreen _loadingScreen = null!;

    HeroPicture _hero = null!;
    GorvashButton _leave = null!;

    public static void Build(Scene scene)
    {
        var level = new LevelScene();
        scene.Add(new Node(nameof(LevelScene)) { new Canvas(), Backdrops.Violet() }.Holding(Panels.Stage("Stage").Holding(
            Backdrops.Rays(Place.Centre(1300, 1300)),
            Labels.Plain("SHELL_LEVEL_SCENE", Theme.Title, Place.At(160, 56, 1600, 104)),
            Portraits.OnPodium(Place.At(720, 650, 480, 186), toySize: 600).As(out level._hero),
            Buttons.Big("Leave", "SHELL_LEVEL_LEAVE", Theme.Gold, Place.At(730, 884, 460, 140))
                .With(new Shortcut(Key.Escape)).As(out level._leave))).With(level));
    }

    protected override void OnCreated()
    {
        _hero.Show("HERO_VOZI");
        _leave.onClick += () =>
        {
            // Presses during a change of scene are ignored, so only one change is asked for.
            if (!_kernel.ChangingMainScene) _kernel.EnterScene(GameClient.FirstSceneId, _loadingScreen);
        };
    }
}
