/*
 * Sends analytics events through an AnalyticsController and reads back the journal, a file of JSON
 * lines that records what each service was given. The Events table supplies the cases for the main
 * test, and Controller builds the object under test over a journal in a temporary folder. Each
 * test case has its own instance and so its own folder, which Dispose deletes.
 */
using Gorvash.Client.Kernel;
using static Gorvash.Client.Kernel.VideoAdEvent.VIDEO_AD_EVENT_ACTION;

namespace Gorvash.Client.Tests.Services;

public sealed class AnalyticsTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-analytics-");

    string JournalPath => Path.Combine(_folder.FullName, "analytics.jsonl");

    /// <summary>
    /// Each case has an event, what `SendEvent` returns for it, and for each line that it writes, the service and a part of the line.
    /// </summary>
    public static TheoryData<AnalyticsEvent, bool, string[]> Events => new()
    {
        { new DesignEvent("END", Categories: ["Server", "Calls"], Value: 2), true, ["GameAnalytics 'id':'Server:Calls:END','value':2"] },
        {
            new DesignEvent("SESSION", new Dictionary<string, string> { ["gems"] = "40", ["Received"] = new('x', 200) }), true,
            ["GameAnalytics 'id':'SESSION','fields':{'gems':'40'}}"]
        },
        {
            new ResourceEvent(ResourceEvent.EType.Substraction, "Shop", "X", 5, "gorvash_points"), false,
            ["GameAnalytics 'flow':'Sink','currency':'gorvashpoints'"]
        },
        {
            new ErrorEvent("E", (ESeverity)9, new string('x', 10_000)), true,
            [$"GameAnalytics 'severity':'error','message':'{new string('x', 8191)}'"]
        },
        {
            new BusinessEvent("PACK", "Salt & Pepper", 4.99f, "$4.99", "USD", "SALE"), true,
            ["GameAnalytics 'amount':499,", "Firebase BUSSINESS_PACK_SaltAndPepper", "Facebook 'amount':4.99,", "AppsFlyer '4.99'"]
        },
        {
            new VideoAdEvent(MaxVideos, "MAIN_MENU"), true,
            ["GameAnalytics MaxVideos:Statistics:VIDEO", "Firebase V_MaxVideos_Stat_VIDEO"]
        },
        {
            new VideoAdEvent(Saw, "SHOP", "Net"), true,
            ["GameAnalytics Saw:Net:SHOP:VIDEO", "GameAnalytics 'placement':'SHOP'", "Firebase V_Saw_Net_SHOP_VIDEO"]
        },
        { new TutorialCompletionEvent("FIRST"), false, ["Firebase TUTORIAL_COMPLETE", "Facebook 'fb_success':1"] },
        {
            new AdWatchEvent("ad_watch", "USD", 0.0123456, "exact", "Net", "ND", "the-ad-id", "the-key"), true,
            ["Firebase 'item_id':'(hidden)','location_id':'(hidden)'", "AppsFlyer 'af_revenue':'0.01235'"]
        },
    };

    public void Dispose() => _folder.Delete(recursive: true);

    /// <summary>
    /// The cases include the conversions: a price of 4.99 becomes 499 for GameAnalytics but stays
    /// 4.99 for Facebook, a message of 10,000 characters is cut to 8191, an undefined severity
    /// becomes "error", and a revenue of 0.0123456 is rounded to 0.01235. The answer is independent
    /// of the writing: the resource event returns false although a line is written.
    /// </summary>
    [Theory, MemberData(nameof(Events))]
    public void Each_service_gets_the_kinds_that_it_knows_in_its_own_words(AnalyticsEvent sent, bool answer, string[] expected)
    {
        var controller = Controller(enabled: true);
        controller.Initialize();
        // Initialize writes lines of its own; without this deletion they would be counted among
        // the event's lines.
        File.Delete(JournalPath);

        Assert.Equal(answer, controller.SendEvent(sent));

        // Single quotes spare the expected texts their escapes, and the empty piece after the last
        // newline is dropped.
        var lines = File.ReadAllText(JournalPath).Replace('"', '\'').Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // Must come before the Zip, which stops at the shorter sequence and would hide a missing
        // or extra line.
        Assert.Equal(expected.Length, lines.Length);
        // Splits at the first space alone, so the rest of an expected text may hold spaces. Lines
        // are paired by position, so the order of the services matters too.
        foreach (var (line, words) in lines.Zip(expected.Select(text => text.Split(' ', 2))))
        {
            Assert.Contains($"'service':'{words[0]}'", line);
            Assert.Contains(words[1], line);
        }
    }

    [Fact]
    public void Switched_off_nothing_is_written()
    {
        // The answer is true even when analytics are off; the empty folder proves that not even an
        // empty journal was created.
        Assert.True(Controller(enabled: false).SendEvent(new DesignEvent("X")));
        Assert.Empty(_folder.GetFiles());
    }

    [Fact]
    public void The_files_stay_within_their_limit_and_keep_the_latest()
    {
        var journal = new AnalyticsJournal(JournalPath, TimeProvider.System, limit: 500);

        for (var number = 0; number < 100; number++) journal.Write("Service", $"call {number}");

        // Comparing with two values also fixes the number of files: the journal and one other,
        // each at most 500 bytes, though 100 lines need far more.
        Assert.Equal([true, true], _folder.GetFiles().Select(file => file.Length <= 500));
        Assert.Contains("call 99", File.ReadLines(JournalPath).Last());
    }

    [Fact]
    public void A_file_that_cannot_be_written_is_mentioned_once_and_stops_nobody()
    {
        using var log = Log.Capture();
        // A directory at the journal's path makes opening it as a file fail. Initialize must
        // neither throw nor log more than one problem.
        Directory.CreateDirectory(JournalPath);

        Controller(enabled: true).Initialize();

        Assert.Contains(JournalPath, Assert.Single(log.Problems));
    }

    AnalyticsController Controller(bool enabled) =>
        new(new AnalyticsJournal(JournalPath, TimeProvider.System), new AnalyticsSettings { AreAnalyticsEnabled = enabled },
            new AppsFlyerSettings(), new MessageBus());
}
