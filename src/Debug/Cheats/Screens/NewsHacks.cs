using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class NewsHacks(NewsSystem news, DebugOutput output) : ICheats
{
    public string NewsId { get; set; } = "NEWS_WELCOME";

    public void PrintNews()
    {
        foreach (var item in news.News)
        {
            output.Info("#News# NEW " + item.ID);
            output.Info("#News# ---- TITLE: " + item.Title);
            output.Info("#News# ---- DESCRIPTION: " + item.Description);
            output.Info($"#News# ---- Has Been Read: {item.HasBeenRead}");
            output.Info($"#News# ---- Is Visible?: {item.IsVisible}");
            output.Info("#News# --------------------------------------");
        }
    }

    public void MarkAsRead()
    {
        if (news.FindNews(NewsId) is { } item) news.MarkAsRead(item);
        else output.Error($"#News# There is no news '{NewsId}'.");
    }
}
