using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Covers the lobby while a new player's first match is loaded.</summary>
sealed class StartingTutorialLoadingMenuController()
    : GorvashMenuController<StartingTutorialLoadingMenuView>(StartingTutorialLoadingMenuView.Layout);

sealed class StartingTutorialLoadingMenuView : GorvashMenuView
{
    public static Node Layout() => Frames.Bare(new StartingTutorialLoadingMenuView(),
        Backdrops.Violet(),
        Backdrops.Rays(Place.Centre(1000, 1000).Moved(0, 80), Theme.Souls),
        Pictures.Named("currency_soul", Place.Centre(280, 280).Moved(0, 80)).With(new Swaying(1.6f) { Up = 16 }),
        Labels.Plain("UI_OPENING_THE_GATE", Theme.Title, Place.Centre(1600, 104).Moved(0, -176)));

    public override bool IsDeadEnd => true;
}

sealed class HideStartingTutorialLoadingScreen(StartingTutorialLoadingMenuController screen) : FsmStateAction
{
    public override void OnEnter()
    {
        Log.Info(" -- Task Gameplay - Hide Starting Tutorial loading screen");
        screen.HideWhenPossible(instantly: true);
        Finish();
    }
}

sealed class StartingTutorialLoadingSample()
    : MenuSample<StartingTutorialLoadingMenuView>("loading-tutorial", StartingTutorialLoadingMenuView.Layout);
