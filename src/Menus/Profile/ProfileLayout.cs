/*
 * Builds the same profile screen for both menus, `Own` and `Anybody`, which differ only in the
 * type of view they pass to `Build`.
 */
namespace Gorvash.Menus;

static class ProfileLayout
{
    public static Node Own() => Build(new UserStatsMenuView());

    public static Node Anybody() => Build(new UserInfoMenuView());

    /// <summary>
    /// Keep the pages and the tabs in the same order, because `ProfileMenuView.SelectPage` uses one
    /// index for both: 0 for statistics, 1 for heroes.
    /// </summary>
    static Node Build(ProfileMenuView view) => Frames.Bare(view,
        Backdrops.Violet(),
        new Node("Pages") { (view.Pages = new()), UserInfoStatsSubmenu.Layout(), UserInfoCharactersSubmenu.Layout() },
        Frames.BackButton(view),
        Frames.Title(null).As(out view.UserName),
        Tabs.Row(Place.TopRight(Place.Hug, 96).Inset(Theme.SideMargin, Theme.EndMargin),
            Tabs.Tab("StatsTab", "icon_profile", "UI_PROFILE_STATS"),
            Tabs.Tab("HeroesTab", "icon_heroes", "UI_PROFILE_HEROES")).As(out view.Tabs));
}
