namespace Gorvash.Menus;

sealed record NewsUIModel(int StartTime, string IconName, bool IsNew, string Name, string Description);

sealed class NewsMenuView : GorvashMenuView
{
    [Assigned] internal ScrollView List = null!;
    [Assigned] internal BatchedWidgetsPool<NewsWidget, NewsUIModel> Items = null!;
    [Assigned] internal Node NoNews = null!;

    public void SetData(IReadOnlyList<NewsUIModel> news)
    {
        Items.Show(news.OrderByDescending(item => item.StartTime));
        List.Offset = 0;
        NoNews.Active = news.Count == 0;
    }
}

sealed class NewsWidget : PooledWidget<NewsUIModel>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label Name = null!, Description = null!;
    [Assigned] internal Node NewIndicator = null!;

    public override void RefreshData()
    {
        Icon.Load(Model.IconName == "" ? "icon_news" : Model.IconName);
        Name.Text = Model.Name;
        Description.Text = Model.Description;
        NewIndicator.Active = Model.IsNew;
    }
}
