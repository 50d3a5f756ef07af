/*
 * Checks the order in which GameSystem starts, ticks and stops its services, and how it copes when
 * one throws. GameOf builds a system over fake services that write "+name" on start, the bare name
 * on tick and "-name" on stop into the shared _heard list, which the tests then compare. xUnit
 * creates a new test object for each test, so the list starts empty.
 */
using Gorvash.Client.Kernel;

namespace Gorvash.Client.Tests.Kernel;

public sealed class GameSystemTests
{
    sealed class Service(GameFeature feature, string name, List<string> heard) : IGameService
    {
        public GameFeature Feature => feature;

        public void Initialize()
        {
            heard.Add("+" + name);
            // The line is added before the count, so the first start finds 1 and throws, and the
            // second finds 2 and passes.
            if (name == "fails once" && heard.Count(line => line == "+" + name) == 1) throw new InvalidOperationException(name);
        }

        public void Tick(float deltaTime) => heard.Add(name);

        public void Dispose()
        {
            heard.Add("-" + name);
            if (name == "fails to stop") throw new InvalidOperationException(name);
        }
    }

    readonly List<string> _heard = [];

    /// <summary>
    /// Select is lazy, so each enumeration makes new Service objects. What has to outlast one, such
    /// as the earlier starts of "fails once", is therefore read from _heard.
    /// </summary>
    GameSystem GameOf(params (GameFeature Feature, string Name)[] services) =>
        new(new(() => services.Select(service => new Service(service.Feature, service.Name, _heard))));

    [Fact]
    public void Start_tick_and_stop_each_have_their_own_order_and_happen_once()
    {
        var game = GameOf(
            (GameFeature.News, "news"), (GameFeature.Multiplayer, "relay"), (GameFeature.Multiplayer, "machine"),
            (GameFeature.Quests, "quests"), (GameFeature.SeasonPass, "season"), (GameFeature.Heroes, "heroes"));

        // Neither call may leave a trace, since nothing has been started yet.
        game.Tick(0);
        game.Dispose();
        game.Initialize();
        game.Initialize();
        game.Pause();
        game.Tick(0);
        game.Dispose();
        game.Tick(0);

        // Within one feature, relay starts and ticks before machine and stops after it. Between
        // features the orders differ: season starts before quests but ticks after it.
        Assert.Equal(
            "+heroes +season +quests +relay +machine +news quests season relay machine news -news -season -quests -heroes -machine -relay",
            string.Join(' ', _heard));
    }

    [Fact]
    public void A_start_that_failed_halfway_is_taken_back_by_the_restart_and_not_later()
    {
        var game = GameOf((GameFeature.Heroes, "heroes"), (GameFeature.SeasonPass, "fails once"));
        Assert.Throws<InvalidOperationException>(game.Initialize);

        game.Dispose();
        Assert.Equal(["+heroes", "+fails once", "-heroes"], _heard);

        game.Initialize();
        // Skipping the three checked entries shows that the new start doesn't stop heroes a second
        // time.
        Assert.Equal(["+heroes", "+fails once"], _heard[3..]);
    }

    [Fact]
    public void One_that_fails_to_stop_holds_up_no_other()
    {
        using var log = Log.Capture();
        var game = GameOf((GameFeature.News, "fails to stop"), (GameFeature.Heroes, "heroes"));
        game.Initialize();

        game.Dispose();

        // The failing service is stopped first, so "-heroes" proves that the exception didn't end
        // the loop.
        Assert.Equal(["+heroes", "+fails to stop", "-fails to stop", "-heroes"], _heard);
        Assert.Contains("fails to stop", Assert.Single(log.Errors));
        Assert.False(game.IsInitialized);
    }

    [Fact]
    public void Every_feature_that_is_started_is_stopped()
    {
        var game = GameOf([.. Enum.GetValues<GameFeature>().Select(feature => (feature, $"{feature}"))]);
        game.Initialize();
        _heard.Clear();

        game.Dispose();

        // Sorted on both sides, because only completeness counts here: a feature left out of the
        // stop order would be missing.
        Assert.Equal(Enum.GetNames<GameFeature>().Select(name => "-" + name).Order(), _heard.Order());
    }
}
