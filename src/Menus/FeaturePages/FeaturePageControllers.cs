using Gorvash.MatchView;

namespace Gorvash.Menus;

/// What an info button opens.
sealed class FeatureInfoMenuController() : GorvashMenuController<FeatureInfoMenuView>(FeaturePageLayout.Info)
{
    public Sequence ShowMenu(eFeatureInfoType type)
    {
        Menu.SetData(type);
        return ShowMenu();
    }
}

/// The page before a tutorial's match. The tutorial goes on when it begins to close.
sealed class PlayGameFeatureMenuController(Lazy<IGameplayTutorialService>? tutorials = null)
    : GorvashMenuController<PlayGameFeatureMenuView>(FeaturePageLayout.PlayGame)
{
    public Sequence ShowMenu(ePlayGameFeatureType type)
    {
        Menu.SetData(type);
        return ShowMenu();
    }

    protected override void PreHide() => tutorials?.Value.SendWhileRunning(IGameplayTutorialService.PageLeft);
}
