/*
 * Drives the device services of the shell through a signed-in client: rewarded videos, the offer
 * wall, achievements and the tracking request. Each test gets its own server and client from the
 * constructor. Requests answer through callbacks that collect in _answers, in the order of the
 * answers and not of the requests. Nothing moves until the tree runs, so a test asks, lets some
 * seconds pass and then looks. Initialize must come before the first video that is meant to play.
 */
using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Look;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Services;

/// <summary>Videos, achievements and the tracking request, in the shell.</summary>
public sealed class DeviceTests : IDisposable
{
    readonly TestServer _server = new(adapt: ShellDemo.Adapt);
    readonly TestClient _client;
    readonly VideoAdSystem _videos;
    readonly List<bool> _answers = [];

    public DeviceTests()
    {
        _client = TestClient.SignedIn(_server, adjust: ShellDemo.WithoutScreens);
        _videos = _client.Resolve<VideoAdSystem>();
    }

    NodeTree Tree => _client.Game.Tree;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void A_whole_video_rewards_once_and_a_closed_one_counts_towards_the_days_cap_too()
    {
        Initialize();
        _videos.ShowVideo("A", _answers.Add);
        // A is still playing, so B is turned down at once. That is why false comes before true in
        // the answers.
        _videos.ShowVideo("B", _answers.Add);
        Tree.Run(5.5f, step: .1f);
        // The network reports the closing once more after A has been rewarded, and that must not
        // bring a second answer.
        _client.Resolve<SampleAdNetwork>().Listener!.OnClosed();
        Assert.Equal([false, true], _answers);

        _videos.ShowVideo("C", _answers.Add);
        Tree.Run(1, step: .1f);
        // Closes C after one second, long before its end, so it is answered with false.
        Tree.Running<SampleVideo>()[0].Node.GetInChildren<GorvashButton>()!.Invoke();
        Tree.Run(1, step: .1f);
        // A and C have used up the day's videos, although C was not watched to the end, and D is
        // refused.
        _videos.ShowVideo("D", _answers.Add);
        Assert.Equal([false, true, false, false], _answers);
        Assert.Matches("(?s)Saw:IronSource:A:VIDEO.*MaxVideos:Statistics:VIDEO", File.ReadAllText(_client.Profile.AnalyticsPath));

        // Starting again doesn't lift the cap. Only a last reset that lies far enough back does,
        // here by a year; it is stored as whole seconds since 1970.
        Initialize();
        Assert.False(_videos.IsVideoAvailable);
        var aYearAgo = _client.Resolve<ServerTimeController>().GetServerTime().AddYears(-1) - DateTime.UnixEpoch;
        _client.Resolve<Preferences>().Set(VideoAdSystem.KEY_LAST_WATCHED_VIDEOS_RESET_DATE, (int)aYearAgo.TotalSeconds);
        Initialize();
        Assert.True(_videos.IsVideoAvailable);
    }

    [Fact]
    public void A_request_that_nobody_takes_is_answered_and_a_silent_network_does_not_hang_the_boot()
    {
        // Neither name leads to a network that takes the request. The second request shows that
        // the first leaves nothing pending.
        _client.Resolve<IGameStaticModel>().GetConfiguration()!.video_ad_providers_order = ["Flurry", "Nonsense"];
        Initialize();
        _videos.ShowVideo("A", _answers.Add);
        _videos.ShowVideo("A", _answers.Add);
        Assert.Equal([false, false], _answers);

        var tasks = TaskManager.Of("Preload", new TaskPreloadVideoAd());
        Tree.Add(tasks.Node);
        tasks.StartTasks();
        Tree.Run(3, step: .1f);
        // With no network to report a video, the preload task has to give up by itself within the
        // three seconds.
        Assert.True(tasks.BootCompleted);
    }

    [Fact]
    public void The_offer_wall_tells_of_its_opening_and_closing_and_is_no_video()
    {
        List<string> heard = [];
        Assert.False(_videos.ShowOfferwall(null, null));
        Initialize();

        Assert.True(_videos.ShowOfferwall(() => heard.Add("opened"), () => heard.Add("closed")));
        // Longer than the 5.5 seconds that saw a whole video through, so the wall stays open until
        // somebody closes it.
        Tree.Run(8, step: .1f);
        _videos.ShowVideo("A", _answers.Add);
        Assert.Equal(["opened"], heard);
        PressEscape(Tree);

        Assert.Equal(["opened", "closed"], heard);
        // The video asked for behind the open wall got the one answer, false, and the wall itself
        // isn't counted as a watched video.
        Assert.Equal((false, 0), (Assert.Single(_answers), _videos.WatchedVideos));
        Assert.Empty(Tree.Running<SampleVideo>());
    }

    [Fact]
    public void Escape_closes_the_video_and_not_the_menu_behind_it()
    {
        // This test needs menus, which the shared client lacks, so it boots a second one under the
        // profile "two".
        using var client = new TestClient(_server, "two", setup => ShellDemo.Adapt(setup));
        var tree = client.Game.Tree;
        client.Boot().Until(() => ShellDemo.IsUp(tree));
        var menus = tree.Running<ExampleUISystem>().Single();
        tree.Run(1, step: .1f);
        menus.Show(MainMenu.Build);
        tree.Run(1, step: .1f);
        client.Resolve<VideoAdSystem>().ShowVideo("A", _answers.Add);
        tree.Run(1, step: .1f);

        PressEscape(tree);
        Assert.Equal([false], _answers);
        Assert.IsType<MainMenu>(menus.TopMostMenu);

        PressEscape(tree);
        Assert.IsType<ExampleNavigationMenu>(menus.TopMostMenu);
    }

    [Fact]
    public void On_iOS_progress_is_a_percentage_that_replaces_the_one_before()
    {
        // The child scope replaces only the achievement registrations; the rest still comes from
        // the scene's scope.
        using var scope = Tree.Main.Scope.BeginLifetimeScope(builder =>
            builder.RegisterModule(new DiAchievementSystemInstallerExampe { IsForiOS = true }));
        var system = scope.Resolve<AchievementSystem>();

        // The step from 60 down to 30 tells replacing from adding up and from keeping the highest
        // value.
        foreach (var percent in (int[])[60, 30, 100])
        {
            Assert.True(system.AddProgress("ACHIEVEMENT_01", percent));
            Tree.Run(.2f);
            Assert.Equal((percent, percent == 100), ((int)system.GetProgress("ACHIEVEMENT_01"), system.IsUnlocked("ACHIEVEMENT_01")));
        }
    }

    [Fact]
    public void The_last_step_of_an_achievement_unlocks_it_once()
    {
        const string Id = "ACHIEVEMENT_01";
        var system = _client.Resolve<AchievementSystem>();
        List<string> unlocked = [];
        _client.Resolve<IMessageBus>().Subscribe<AchievementUnlockedEvent>(told => unlocked.Add(told.Id));

        // Ids are case-sensitive: the lower-case one is unknown and unlocks nothing.
        Assert.False(system.Unlock("achievement_01"));
        // Each call adds 2 steps, so 50 and then 100 per cent mean four steps in all. The elements
        // are evaluated from left to right.
        Assert.Equal([50, 100], [Step(), Step()]);
        Assert.Equal([Id], unlocked);

        _client.Resolve<ProfileAchievements>().IsSignedIn = false;
        // Signed out, even the achievement unlocked above counts as locked and can't be unlocked.
        Assert.False(system.IsUnlocked(Id) || system.Unlock(Id));

        double Step()
        {
            system.AddProgress(Id, 2);
            Tree.Run(.2f);
            return system.GetProgress(Id);
        }
    }

    [Fact]
    public void The_tracking_request_goes_on_at_once()
    {
        Assert.True(_client.Call<CallAdvertisingTrackingRequest>().IsEnabled);

        _client.Resolve<IdfaSystem>().Request(() => _answers.Add(true));
        _client.Call<CallEcho>();

        Assert.Single(_answers);
    }

    /// <summary>
    /// Holds the key for a single step, so that one press closes one thing, then leaves a second
    /// for the closing.
    /// </summary>
    static void PressEscape(NodeTree tree)
    {
        tree.Input.Press(Key.Escape);
        tree.Step(.1f);
        tree.Input.Release(Key.Escape);
        tree.Run(1, step: .1f);
    }

    void Initialize()
    {
        _videos.Initialize();
        Tree.Run(.1f);
    }
}
