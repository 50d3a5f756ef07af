namespace Gorvash.Menus;

/// A player's name over two pages: their statistics, and their heroes.
abstract class ProfileMenuView : GorvashMenuView
{
    const int TAB_INDEX_STATS = 0;

    [Assigned] internal Label UserName = null!;
    [Assigned] internal GorvashTabButtonsGroup Tabs = null!;
    [Assigned] internal SubMenusController<UserInfoUIModel> Pages = null!;

    public void Clear()
    {
        UserName.Text = "";
        Tabs.Node.Active = false;
        Pages.ResetSubMenu();
    }

    public void SetData(UserInfoUIModel model)
    {
        UserName.Text = model.UserName;
        Tabs.Node.Active = true;
        Pages.ResetSubMenu();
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

/// The player's own.
sealed class UserStatsMenuView : ProfileMenuView;

/// Anybody's.
sealed class UserInfoMenuView : ProfileMenuView;
