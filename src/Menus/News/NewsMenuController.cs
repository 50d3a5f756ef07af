using Gorvash.Client;

namespace Gorvash.Menus;

sealed class NewsMenuController(NewsSystem news) : GorvashMenuController<NewsMenuView>(NewsMenuLayout.Build)
{
    public override void OnMenuShowStarted() => Menu.SetData([
        .. from item in news.News
           where item.IsVisible
           select new NewsUIModel(item.StartTime, item.IconName, !item.HasBeenRead, item.Title, item.Description),
    ]);

    /// The marks stay in sight until the next opening.
    protected override void PostShow() => news.MarkAsRead(news.News);
}

sealed class NewsLobbyEntry() : LobbyEntry<NewsMenuController>(LobbyPlace.News)
{
    protected override Node[] Alerts => [Badges.Dot().When<NewsIndicatorWidgetCondition>()];
}

sealed class NewsIndicatorWidgetCondition(NewsSystem news) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => news.HasAnyUnreadNews();

    public int GetAlertAmount() => 1;
}
