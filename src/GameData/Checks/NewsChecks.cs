namespace Gorvash.GameData;

internal static class NewsChecks
{
    public static void Run(CheckedContent content)
    {
        var news = content.Model.news;
        foreach (var (id, record) in news)
        {
            var item = new GorvashNewsStaticModel(record);
            if (item.Problem is { } problem) content.Report(news, id, "titles_raw", problem);
            else if (item.TextsIn(GorvashNewsStaticModel.DEFAULT_LANGUAGE_CODE).Title == "")
                content.Report(news, id, "language_codes", "There is no title in \"EN\", which other languages fall back on.");

            if (record.endTimestamp <= record.startTimestamp)
                content.Report(news, id, "end_timestamp", "It is not after the start, so the item would never show.");
        }
    }
}
