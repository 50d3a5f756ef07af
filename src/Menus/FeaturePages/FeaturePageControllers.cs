using Gorvash.MatchView;

namespace Gorvash.Menus;

/// <summary>The page that explains a feature. The info buttons open it.</summary>
sealed class FeatureInfoMenuController() : GorvashMenuController<FeatureInfoMenuView>(FeaturePageLayout.Info)
{
    public Sequence ShowMenu(eFeatureInfoType type)
    {
        Menu.SetData(type);
        return ShowMenu();
    }
}

/// <summary>The page before a tutorial's match. As soon as it begins to close, the tutorial goes on.</summary>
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
