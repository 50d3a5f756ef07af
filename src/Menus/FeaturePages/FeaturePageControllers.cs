using Gorvash.MatchView;

namespace Gorvash.Menus;

/// <summary>What an info button opens.</summary>
sealed class FeatureInfoMenuController() : GorvashMenuController<FeatureInfoMenuView>(FeaturePageLayout.Info)
{
    public Sequence ShowMenu(eFeatureInfoType type)
    {
        Menu.SetData(type);
        return ShowMenu();
    }
}

/// <summary>The page before a tutorial's match. The tutorial goes on when it begins to close.</summary>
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
