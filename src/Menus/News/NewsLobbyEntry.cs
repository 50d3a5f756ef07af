using Gorvash.Client;

namespace Gorvash.Menus;

sealed class NewsLobbyEntry() : LobbyEntry<NewsMenuController>(LobbyPlace.News)
{
    protected override Node[] Alerts => [Badges.Dot().When<NewsIndicatorWidgetCondition>()];
}

sealed class NewsIndicatorWidgetCondition(NewsSystem news) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => news.HasAnyUnreadNews();

    public int GetAlertAmount() => 1;
}
