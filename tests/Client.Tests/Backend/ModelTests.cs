using Gorvash.Client.Kernel;
using R3;

namespace Gorvash.Client.Tests.Backend;

public sealed class ModelTests : IDisposable
{
    readonly ScriptedBackend _backend = new();
    readonly JsonSystem _json = new();
    readonly GorvashGameDynamicModel _data = new();

    UserModel User => _backend.Resolve<UserModel>();

    public void Dispose() => _backend.End();

    [Fact]
    public void A_reply_changes_the_account_in_place()
    {
        _json.PopulateObject("{ nick: 'Wick#1', data_save_time: 5, resources: { gems: 1, money: 2 }, highest_elo: 9 }", User);
        List<object> seen = [];
        User.Nick.Subscribe(seen.Add);
        _backend.Resolve<UserController>().SubscribeLocal("gems", amount => seen.Add(amount));

        _json.PopulateObject("""
            { nick: '2020-01-01T00:00:00', data_save_time: null, isTutorialRunning: true, resources: { gems: 7, dust: 3 } }
            """, User);
        Assert.Equal(["Wick#1", 1, "2020-01-01T00:00:00", 7], seen);
        Assert.Equal("gems 7, money 2, dust 3", string.Join(", ", User.Resources.Select(held => $"{held.Key} {held.Value.Value}")));
        Assert.Equal((5, false, 9), (User.DataSaveTime, User.IsTutorialRunning, ((GorvashHollowkinsUserModel)User).HighestElo));
    }

    [Fact]
    public void General_records_are_merged_field_by_field()
    {
        _json.PopulateObject("{ items: { a: { templateId: 'T', level: 1, quantity: 4 }, b: {} }, main_player: { level: 3 } }", _data);
        var a = _data.Items["a"];
        _json.PopulateObject("{ items: { a: { templateId: null, level: 2 }, b: null, c: {} }, quests: null }", _data);

        Assert.Same(a, _data.Items["a"]);
        Assert.Equal(("T", 2, 4), (a.TemplateId, a.Level, a.Quantity));
        Assert.Equal(["a", "b", "c"], _data.Items.Keys);
        Assert.Equal(3, _data.GetMainCharacter()!.Level);
    }

    [Fact]
    public void The_games_records_are_replaced_one_by_one_and_sales_and_inbox_whole()
    {
        _json.PopulateObject("""
            { tokenEntities: { a: { level: 1, tokens: 9 }, b: {} }, sales: { old: {} }, inbox: { messages: { old: {} } },
              seasonPass: { id: 'S', rewards: { r1: {} } } }
            """, _data);
        var table = _data.TokenEntities;
        _json.PopulateObject("""
            { tokenEntities: { a: { level: 2 } }, skins: null, sales: { fresh: {} }, inbox: { messages: {} },
              seasonPass: { rewards: { r2: {} } } }
            """, _data);

        Assert.Equal((2, 0, 2), (table["a"].Level, table["a"].Tokens, table.Count));
        Assert.Equal(["fresh"], _data.Sales.Keys);
        Assert.Empty(_data.Inbox!.Messages);
        Assert.Equal(("S", 2), (_data.SeasonPass!.Id, _data.SeasonPass.Rewards.Count));

        _json.PopulateObject("{ seasonPass: null }", _data);
        Assert.Null(_data.SeasonPass);
    }

    [Theory]
    [InlineData(50, 500, true, 0, 500)]
    [InlineData(49, 500, false, 49, 0)]
    [InlineData(50, -500, false, 50, 0)]
    public void A_conversion_needs_its_cost_and_shows_at_once(int gems, int amount, bool accepted, int gemsAfter, int moneyAfter)
    {
        _json.PopulateObject($"{{ resources: {{ gems: {gems}, money: 0 }} }}", User);
        var controller = _backend.Resolve<UserController>();
        Assert.Equal(accepted, controller.ConvertResourcesFromPremium("gems", "money", amount));
        Assert.Equal((gemsAfter, moneyAfter), (controller.GetResourceAmount("gems"), controller.GetResourceAmount("money")));
        Assert.Equal(accepted, _backend.Resolve<IWebCallScheduler>().GetNextCallToProcess() is not null);
    }

    [Fact]
    public void Statistics_only_count_up_and_only_what_exists()
    {
        _json.PopulateObject("{ statistics: { played: { int_value: 0 } } }", _data);
        var statistics = new StatisticsSystem(_data);
        statistics.AddProgress("played", -5);
        Assert.Equal((0, 7), (statistics.GetProgressValue("played", 7), statistics.GetProgressValue("absent", 7)));
        statistics.AddProgress("played", 3);
        Assert.Equal(3, _data.Statistics["played"].IntValue);
        Assert.Throws<ArgumentException>(() => statistics.AddProgress("absent", 1));
    }

    sealed class Machine(TimeSpan offset) : TimeProvider
    {
        public long Seconds { get; set; } = 1_000_000;

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("here", offset, null, null);

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeSeconds(Seconds);
    }

    [Theory]
    [InlineData(345, 5)]
    [InlineData(-210, -3)]
    public void Server_time_follows_the_server_whatever_the_machine_says(int offsetMinutes, int hours)
    {
        const int day = 86400;
        var machine = new Machine(TimeSpan.FromMinutes(offsetMinutes));
        var bus = new MessageBusController(new MessageBus());
        var time = new ServerTimeController(bus, machine) { ServerReferenceTime = 2 * day - 1 };
        var user = new GorvashHollowkinsUserModel(time);
        Assert.Equal((hours, 2 * day), (time.GetHoursDifferenceWithServer(), user.GetNextEndMatchGorvashPointsReset()));
        user.EndMatchGorvashPoints = 60;
        Assert.Equal(60, user.EndMatchGorvashPoints);

        machine.Seconds++;
        Assert.Equal(3 * day, user.GetNextEndMatchGorvashPointsReset());
        Assert.Equal(0, user.EndMatchGorvashPoints);

        List<int> seconds = [];
        bus.Subscribe<ServerTimeController.SecondElapsedEvent>(second => seconds.Add(second.Time));
        for (var frame = 0; frame < 14; frame++) time.Tick(.25f);
        Assert.Equal([2 * day, 2 * day], seconds);
    }

    /// <summary>The reply to a login fills the account before the clock is set.</summary>
    [Fact]
    public void The_days_points_are_there_after_a_login_on_a_machine_that_is_days_behind()
    {
        var time = new ServerTimeController(new MessageBusController(new MessageBus()), new Machine(TimeSpan.Zero));
        var user = new GorvashHollowkinsUserModel(time) { EndMatchGorvashPoints = 60 };

        time.ServerReferenceTime = time.Time + 2 * 86400;
        user.OnClockSet();

        Assert.Equal(60, user.EndMatchGorvashPoints);
    }

    [Fact]
    public void The_country_is_asked_only_of_a_named_service_and_then_remembered()
    {
        var geoIp = _backend.Resolve<ICallGeoIp>();
        string Locate()
        {
            string? outcome = null;
            geoIp.Localize(found => outcome = found.CountryCode, () => outcome = "failed " + geoIp.GeoData.CountryCode);
            _backend.Until(() => outcome is not null);
            return outcome!;
        }

        System.Globalization.CultureInfo.CurrentUICulture = new("es-MX");
        Assert.Equal(("failed MX", 0), (Locate(), _backend.Requests.Count));
        System.Globalization.CultureInfo.CurrentUICulture = new("");

        _backend.Settings.GeoIpUrl = "http://geo.invalid/";
        _backend.Answer("{ nonsense", "{ geoplugin_countryCode: 'PT' }", null);
        Assert.Equal(["failed ND", "PT", "PT"], [Locate(), Locate(), Locate()]);
        Assert.Equal("GEOIP_FAILED", Assert.IsType<ErrorEvent>(Assert.Single(_backend.Resolve<LocalAnalytics>().Events)).Name);
    }
}
