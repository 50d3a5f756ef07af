/*
 * Builds the title screen of the example game, with a hero on a podium and a button that leads to
 * the cards. `Build` keeps the picture and the button in fields, which the menu uses when it is
 * initialised and when it subscribes to events.
 */
namespace Gorvash.Shell;

sealed class ExampleMainMenu : Menu
{
    const float Drop = 100;

    HeroPicture _hero = null!;
    GorvashButton _open = null!;

    /// <summary>
    /// The key cap is only a picture. The key itself is read in `ExampleUISystem.OnUpdate`, so the
    /// two must be changed together.
    /// </summary>
    public static Node Build()
    {
        var menu = new ExampleMainMenu();
        return Frames.Bare(menu,
            Panels.Stage("Stage").Holding(
                Backdrops.Rays(Place.Centre(1300, 1300).Moved(-480, 0)),
                Portraits.OnPodium(Place.At(190, 740, 580, 224), toySize: 720).As(out menu._hero),
                Labels.Plain("SHELL_TITLE", Theme.Result, Place.At(900, 260, 860, 144)),
                Labels.Sentence("About", Place.At(940, 420, 780, 170), style: Theme.Message, key: "SHELL_ABOUT"),
                Buttons.Big("Explore", "SHELL_EXPLORE", Theme.Gold, Place.At(1070, 640, 520, 152)).As(out menu._open)
                    .Holding(Panels.KeyCap("1", Badges.Corner(56, 60)))),
            Purse.TopBar());
    }

    protected override void InitializeInternal() => _hero.Show("HERO_DIZ");

    protected override void SubscribeToEventsInternal() => On(_open, () => Node.GetInParents<ExampleUISystem>()!.ShowNavigationMenu());

    /// <summary>
    /// Moves in from `Drop` units away and ends at the node's own position: at Y 0, from 100 to 0.
    /// </summary>
    protected override Sequence ShowInternal() =>
        UIAnimations.AppearVertical(Group, Node.Rect.Position.Y + Drop, Node.Rect.Position.Y, FadeSeconds);

    protected override Sequence HideInternal() => UIAnimations.DisappearVertical(Group, 0, Drop, FadeSeconds);
}
