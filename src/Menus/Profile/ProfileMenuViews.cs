/*
 * Holds what the player's own profile and anybody's have in common. `Clear` empties the screen
 * until there is a model, and `SetData` fills it and opens the statistics. A pressed tab goes
 * straight to `Pages`, while code calls `SelectPage`, which moves both.
 */
namespace Gorvash.Menus;

/// <summary>A player's name over two pages: their statistics, and their heroes.</summary>
abstract class ProfileMenuView : GorvashMenuView
{
    const int TAB_INDEX_STATS = 0;

    [Assigned] internal Label UserName = null!;
    [Assigned] internal GorvashTabButtonsGroup Tabs = null!;
    [Assigned] internal SubMenusController<UserInfoUIModel> Pages = null!;

    public void Clear()
    {
        UserName.Text = "";
        // Without tabs, the player can't open a page that has no model yet.
        Tabs.Node.Active = false;
        Pages.ResetSubMenu();
    }

    public void SetData(UserInfoUIModel model)
    {
        UserName.Text = model.UserName;
        Tabs.Node.Active = true;
        Pages.ResetSubMenu();
        // The pages get the model before one is selected, so that none opens with old data.
        Pages.SetData(model);
        SelectPage(TAB_INDEX_STATS);
    }

    public void SelectPage(int index)
    {
        Tabs.SelectInstantly(index);
        Pages.SelectSubMenuInstantly(index);
    }

    protected override void SubscribeToEventsInternal() => On(Tabs.onTabSelected, Pages.SelectSubMenu);
}

/// <summary>The player's own profile.</summary>
sealed class UserStatsMenuView : ProfileMenuView;

/// <summary>The profile of any player.</summary>
sealed class UserInfoMenuView : ProfileMenuView;
