using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>One item of news as the player sees it.</summary>
public sealed class NewsController(GorvashNewsStaticModel item, Texts texts)
{
    public string ID => item.Record.id;

    public int StartTime => item.Record.startTimestamp;

    public string IconName => item.Record.iconName ?? "";

    public string Title => item.TextsIn(LanguageCode).Title;

    public string Description => item.TextsIn(LanguageCode).Description;

    public bool HasBeenRead { get; internal set; }

    /// <summary>True between the start and the end time of the news. Updated in `Tick`.</summary>
    public bool IsVisible { get; private set; }

    string LanguageCode => texts.Language.Replace('-', '_').ToUpperInvariant();

    internal void Tick(int now) => IsVisible = StartTime <= now && now < item.Record.endTimestamp;
}

/// <summary>The announcements of the game data. Which of them were read is kept on this machine; the server doesn't know.</summary>
public sealed class NewsSystem(GorvashGameStaticModel game, Texts texts, Preferences preferences, ITimeProvider time) : IGameService
{
    static readonly Setting<string[]> ReadNews = new("NEWS_PERSISTENT_DATA", []);

    List<NewsController> _news = [];

    public GameFeature Feature => GameFeature.News;

    /// <summary>Visible or not, in the game data's order.</summary>
    public IReadOnlyList<NewsController> News => _news;

    public void Initialize()
    {
        _news = [.. game.news.Values.Select(Create)];
        foreach (var id in preferences.GetStringArray(ReadNews)) FindNews(id)?.HasBeenRead = true;
        foreach (var item in _news) item.Tick(time.Time);
    }

    public void Tick(float deltaTime)
    {
        var now = time.Time;
        foreach (var item in _news) item.Tick(now);
    }

    public NewsController? FindNews(string id) => _news.Find(item => item.ID == id);

    /// <summary>Returns whether any visible news is unread.</summary>
    public bool HasAnyUnreadNews() => _news.Exists(item => item is { IsVisible: true, HasBeenRead: false });

    /// <summary>Stores the whole list anew, which drops the ids that the game data no longer has.</summary>
    public void MarkAsRead(params IEnumerable<NewsController> read)
    {
        foreach (var item in read) item.HasBeenRead = true;
        preferences.SetStringArray(ReadNews, [.. _news.Where(item => item.HasBeenRead).Select(item => item.ID)]);
        preferences.TrySave();
    }

    public void Dispose() => _news = [];

    NewsController Create(GameNewsStaticModel record)
    {
        var item = new GorvashNewsStaticModel(record);
        if (item.Problem is { } problem) Log.Error($"#News# {record.id} is shown without its texts. {problem}");
        return new NewsController(item, texts);
    }
}

sealed class NewsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<NewsSystem>().AsSelf().As<IGameService>().SingleInstance();
}
