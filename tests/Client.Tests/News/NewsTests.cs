/*
 * Checks when NewsSystem shows an item, which language its title takes and what counts as read.
 * Add puts an item into the static data, and Started builds and initializes a system over that
 * data, so the items have to be added first. The class is its own ITimeProvider, with Time as the
 * clock. Calling Started again with the same preferences acts like the next launch of the game.
 */
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client.Tests;

public sealed class NewsTests : ITimeProvider
{
    /// <summary>
    /// Tests plant and read the list of read ids through this setting, so its key has to be the one
    /// NewsSystem uses.
    /// </summary>
    static readonly Setting<string[]> ReadNews = new("NEWS_PERSISTENT_DATA", []);

    readonly GorvashGameStaticModel _game = new();
    readonly Preferences _preferences = new();
    readonly Texts _texts = new(new ContentFiles(ContentFolder.Root));

    public int Time { get; set; }

    [Theory]
    [InlineData(999, false)]
    [InlineData(1000, true)]
    [InlineData(1999, true)]
    [InlineData(2000, false)]
    public void An_item_shows_from_its_start_until_just_before_its_end(int now, bool visible)
    {
        Add("a");
        var news = Started();

        // The system was started at time 0, so Tick has to work out the visibility anew.
        Time = now;
        news.Tick(0);

        Assert.Equal(visible, news.FindNews("a")!.IsVisible);
    }

    /// <summary>
    /// Codes and values are paired by position: "es" is second in "EN ES" and takes 'uno'. FR in
    /// third place has no value and falls back to English. Without English the title is empty but
    /// nothing is logged; an error comes only from a text that yields no values.
    /// </summary>
    [Theory]
    [InlineData("es", "EN ES", "{values: ['one', 'uno']}", "uno", 0)]
    [InlineData("fr", "EN ES", "{values: ['one', 'uno']}", "one", 0)]
    [InlineData("fr", "EN ES FR", "{values: ['one', 'uno']}", "one", 0)]
    [InlineData("fr", "ES", "{values: ['uno']}", "", 0)]
    [InlineData("en", "EN EN", "{values: ['one', 'again']}", "one", 0)]
    [InlineData("en", "EN", "one", "", 1)]
    [InlineData("en", "EN", "{}", "", 1)]
    [InlineData("en", "EN", null, "", 1)]
    public void Texts_fall_back_to_English_and_then_to_nothing(string language, string codes, string? packed, string title, int errors)
    {
        using var log = Log.Capture();
        Add("a", codes, packed);
        _texts.SwitchTo(language);

        // The title is read before the errors are counted. Title and description hold the same
        // text, yet an unreadable one is expected to be logged once.
        Assert.Equal((title, errors), (Started().News[0].Title, log.Errors.Count()));
    }

    [Theory]
    [InlineData(999, false)]
    [InlineData(1000, true)]
    [InlineData(1999, true)]
    [InlineData(2000, false)]
    public void An_item_comes_and_goes_with_its_time(int now, bool isVisible)
    {
        Add("a");
        var news = Started();
        Time = now;
        news.Tick(0);

        Assert.Equal(isVisible, news.News[0].IsVisible);
    }

    [Fact]
    public void What_was_read_stays_read_and_ids_that_are_gone_are_dropped()
    {
        Add("a");
        Add("b");
        _preferences.SetStringArray(ReadNews, ["a", "gone"]);
        Time = 1000;
        var news = Started();
        Assert.Equal([true, false], news.News.Select(item => item.HasBeenRead));

        Assert.True(news.HasAnyUnreadNews());
        news.MarkAsRead(news.News[1]);

        // The new system knows only the preferences, so MarkAsRead must have saved at once.
        Assert.False(Started().HasAnyUnreadNews());
        Assert.Equal(["a", "b"], _preferences.GetStringArray(ReadNews));
    }

    [Theory]
    [InlineData(999, false)]
    [InlineData(1000, true)]
    [InlineData(2000, false)]
    public void Only_what_shows_now_waits_to_be_read(int now, bool waits)
    {
        Add("a");
        Time = now;

        // No Tick follows, so Initialize alone has to find out what shows at this time.
        Assert.Equal(waits, Started().HasAnyUnreadNews());
    }

    /// <summary>
    /// The window runs from 1000 up to, but not including, 2000. Adding the same id again would
    /// replace the item.
    /// </summary>
    void Add(string id, string codes = "EN", string? packed = "{values: ['one']}") => _game.news[id] = new()
    {
        id = id, startTimestamp = 1000, endTimestamp = 2000, languageCodes = codes.Split(' '), titles = packed, descriptions = packed,
    };

    NewsSystem Started()
    {
        var news = new NewsSystem(_game, _texts, _preferences, this);
        news.Initialize();
        return news;
    }
}
