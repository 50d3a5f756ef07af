using Gorvash.Client;

namespace Gorvash.Menus;

sealed class NewsMenuController(NewsSystem news) : GorvashMenuController<NewsMenuView>(NewsMenuLayout.Build)
{
    NewsController[] _shown = [];

    public override void OnMenuShowStarted()
    {
        _shown = [.. news.News.Where(item => item.IsVisible)];
        Menu.SetData([.. _shown.Select(ModelOf)]);
    }

    /// <summary>Marks the news as read. The marks on new items stay visible until the screen opens again.</summary>
    protected override void PostShow() => news.MarkAsRead(_shown);

    static NewsUIModel ModelOf(NewsController item) =>
        new(item.StartTime, item.IconName, !item.HasBeenRead, item.Title, item.Description);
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
