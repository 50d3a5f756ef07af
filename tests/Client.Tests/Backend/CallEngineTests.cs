using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client.Tests.Backend;

public sealed class CallEngineTests : IDisposable
{
    const string Ok = """{"result":1,"errorCode":99}""";

    sealed class Probe(CallContext context, string command, CallBase.ePriority priority) : CallSessionBinded(context, command)
    {
        public override ePriority Priority => priority;
    }

    readonly List<string> _diary = [];
    ScriptedBackend _backend = new();

    public void Dispose() => _backend.End();

    Probe Make(string command = "/Quests/Claim", CallBase.ePriority priority = default) =>
        new(_backend.Resolve<CallContext>(), command, priority);

    CallBase Send(CallBase call)
    {
        call.Call(_ => _diary.Add("ok"), _ => _diary.Add("fail"));
        return call;
    }

    string Told() => string.Join('\n', _backend.Log.Lines) + new JsonSystem().SerializeObject(_backend.Resolve<LocalAnalytics>().Events);

    void Listen()
    {
        var bus = _backend.Resolve<IMessageBus>();
        bus.Subscribe<CallSuccessEvent>(_ => _diary.Add("Success"));
        bus.Subscribe<CallServerErrorEvent>(error => _diary.Add("ServerError" + error.ErrorId));
        bus.Subscribe<CallClientErrorEvent>(_ => _diary.Add("ClientError"));
        bus.Subscribe<CallProxyErrorEvent>(_ => _diary.Add("ProxyError"));
        bus.Subscribe<OnCallAnotherDeviceError>(_ => _diary.Add("AnotherDevice"));
    }

    [Fact]
    public void A_request_is_a_signed_form()
    {
        _backend.Answer(Ok);
        var call = Make();
        call.AddParameter("id", "first");
        call.AddParameter("t", "ä&+=火");
        call.AddParameter("id", 2);
        Send(call);
        _backend.Until(() => _diary.Count > 0);

        var request = Assert.Single(_backend.Requests);
        var zone = _backend.Resolve<ServerTimeController>().GetHoursDifferenceWithServer();
        Assert.Equal("http://backend.invalid/index.php/Quests/Claim", request.Url);
        Assert.Equal(
            $$"""{"id":2,"t":"ä&+=火","session":"s3ss10n","version":0.1,"protocol_version":2,"os":"ANDROID","time_zone_diff":{{zone}}}""",
            request.Data);
        Assert.Equal(RequestSignature.Md5(request.Data + Protocol.DefaultSecret), request.Signature);
    }

    [Theory]
    [InlineData("""{"result":1,"errorCode":11}""", 11, "ok Success")]
    [InlineData("""{"result":2,"errorCode":200}""", 200, "fail Success")]
    [InlineData("""{"result":2,"errorCode":1900}""", 1900, "fail ServerError1900")]
    [InlineData("""{"result":0}""", -1, "fail ServerError-1")]
    [InlineData("""{"result":2,"errorCode":101}""", 101, "AnotherDevice ServerError101")]
    [InlineData("""  {"result":1,"errorCode":99,"pla""", -1, "ClientError fail")]
    [InlineData("""{"result":1} and more""", -1, "ClientError fail")]
    [InlineData("""{"result":"yes"}""", -1, "ClientError fail")]
    [InlineData("""{"result":1,"errorCode":99,"message":"/Date(99999999999999999)/"}""", 99, "ok Success")]
    [InlineData("<HTML><BODY>Sign in to the hotel's network", 7, "ProxyError fail")]
    [InlineData("[1]", 4, "ServerError4 fail")]
    [InlineData("null", 4, "ServerError4 fail")]
    [InlineData("", 4, "ServerError4 fail")]
    public void Every_kind_of_reply_ends_the_call_at_once(string reply, int errorCode, string expected)
    {
        Listen();
        _backend.Answer(reply);
        var call = Send(Make());
        _backend.Until(() => _diary.Count > 0);
        Assert.Equal((expected, errorCode, 1), (string.Join(' ', _diary), call.ErrorCode, _backend.Requests.Count));
    }

    [Fact]
    public void What_a_player_types_is_never_taken_for_a_date()
    {
        _backend.Answer(Ok);
        var call = Make();
        call.AddParameter("nick", "/Date(99999999999999999)/");
        Send(call);
        _backend.Until(() => _diary.Count > 0);
        Assert.Equal(["ok"], _diary);
    }

    [Fact]
    public void A_newer_login_is_an_ordinary_failure_when_blocking_is_off()
    {
        _backend.End();
        _backend = new ScriptedBackend(new KernelSettings { BlockCallOnInvalidSession = false });
        _backend.Answer("""{"result":2,"errorCode":101}""");
        Send(Make());
        _backend.Until(() => _diary.Contains("fail"));
    }

    [Fact]
    public void Silence_is_tried_three_times_under_one_id_from_the_back_of_the_queue()
    {
        Listen();
        _backend.Answer(null, Ok, null, null);
        var unlucky = Send(Make("a"));
        Send(Make("b"));
        _backend.Until(() => _diary.Contains("fail"));

        Assert.Equal(["ok", "Success", "fail", "ServerError4"], _diary);
        Assert.Equal("abaa", string.Concat(_backend.Requests.Select(request => request.Url[^1])));
        Assert.Equal([true, false, true, true], _backend.Requests.Select(request => request.CallId == unlucky.CallId));
    }

    [Theory]
    [InlineData(ErrorCodes.UnexpectedException)]
    [InlineData(GameErrorCodes.StorageLocked)]
    public void What_the_server_could_not_do_is_tried_again_after_a_pause(int errorCode)
    {
        Listen();
        var fault = $$"""{"result":0,"errorCode":{{errorCode}}}""";
        _backend.Answer(fault, fault, Ok, fault, fault, fault);
        for (var round = 0; round < 2; round++)
        {
            var sent = _backend.Requests.Count;
            Send(Make());
            _backend.Until(() => _backend.Requests.Count > sent && _backend.Resolve<IWebCallEngine>().HasCallsAhead);
            _backend.Until(() => _diary.Count == 2 * (round + 1));
        }

        Assert.Equal(["ok", "Success", "fail", "ServerError" + errorCode], _diary);
        Assert.Equal(2, _backend.Requests.DistinctBy(request => request.CallId).Count());
    }

    [Theory]
    [InlineData(3, "ok")]
    [InlineData(4, "fail")]
    public void Whoever_is_told_the_time_sends_the_call_again_though_not_for_ever(int times, string end)
    {
        var refusal = $$"""{"result":2,"errorCode":{{GameErrorCodes.InvalidTime}},"time_reference":5000}""";
        _backend.Answer([.. Enumerable.Repeat(refusal, times), Ok]);
        var call = Send(Make());
        _backend.Until(() => _diary.Count > 0);

        Assert.Equal([end], _diary);
        Assert.Equal(call.Tries, call.LeftTries);
    }

    [Fact]
    public void Urgent_calls_go_first_and_immediate_ones_do_not_queue()
    {
        _backend.Answer(Ok, Ok, Ok);
        Send(Make("normal"));
        Send(Make("urgent", CallBase.ePriority.PRIORITY_URGENT));
        Send(Make("now", CallBase.ePriority.PRIORITY_NOW));
        Assert.True(SpinWait.SpinUntil(() => !_backend.Requests.IsEmpty, TimeSpan.FromSeconds(60)));
        _backend.Until(() => _diary.Count == 3);
        Assert.Equal(["now", "urgent", "normal"], _backend.Requests.Select(request => request.Url.Split('/')[^1]));
    }

    [Theory]
    [InlineData(Ok)]
    [InlineData("""{"result":2,"errorCode":11}""")]
    [InlineData(null)]
    public void Callbacks_that_throw_do_not_end_the_send_loop(string? reply)
    {
        _backend.Answer(reply is null ? [null, null, null] : [reply]);
        Make().Call(_ => throw new InvalidOperationException("first"), _ => throw new InvalidOperationException("last"));
        _backend.Until(() => _backend.Log.Errors.Any(line => line.Contains("failed too")));

        _backend.Answer(Ok);
        Send(Make());
        _backend.Until(() => _diary.Contains("ok"));
    }

    [Fact]
    public void Stopping_drops_what_is_under_way_and_serves_what_comes_after()
    {
        _backend.Answer(Ok, Ok);
        Send(Make("flying"));
        Send(Make("waiting"));
        _backend.Tree.Step(1f / 60);
        Assert.True(SpinWait.SpinUntil(() => !_backend.Requests.IsEmpty, TimeSpan.FromSeconds(60)));
        _backend.Resolve<IWebCallEngine>().Stop();

        Make("fresh").Call(_ => _diary.Add("fresh"));
        _backend.Until(() => _diary.Count > 0);
        Assert.Equal(["fresh"], _diary);
        Assert.Equal(2, _backend.Requests.Count);
    }

    [Fact]
    public void Nothing_private_reaches_logs_or_analytics()
    {
        const string player = """
            "player":{"nick":"Wick","social_network_data":{"Editor":{"id":"secret-platform"}}},"session":"secret-new"
            """;
        _backend.Settings.Session = "secret-session";
        _backend.Answer($$"""{"result":2,"errorCode":11,{{player}}}""", $$"""{"result":1,{{player}}}""", $$"""{"result":1,{{player}}""");
        var factory = _backend.Resolve<CallFactory>();
        var link = factory.Create<CallUpdateLink>();
        (link.Id, link.Email, link.RealName, link.SocialNetwork) = ("secret-platform", "secret@mail", "secret name", "Editor");
        var token = factory.Create<CallUserUpdateToken>();
        token.Token = "secret-token";
        Send(link);
        Send(token);
        _backend.Resolve<ICallUserController>().Register(() => { }, (_, _) => _diary.Add("fail"), new GeoIpResult());
        _backend.Until(() => _diary.Count == 3);

        var told = Told();
        Assert.DoesNotContain("secret", told);
        Assert.DoesNotContain(_backend.Resolve<Installation>().IDFV, told);
        Assert.All(
            ["Wick", "RESULT 2 ON CALL User/UpdateLink", "BadParameters", "USER_UPDATETOKEN", "CLIENT_ERROR_User/Register"],
            expected => Assert.Contains(expected, told));
    }

    [Fact]
    public void Nothing_private_is_quoted_from_a_reply_that_does_not_fit()
    {
        _backend.Answer("""{"result":1,"player":{"social_network_data":{"Editor":"secret-platform"}}}""");
        Send(_backend.Resolve<CallFactory>().Create<CallCheckLink>());
        _backend.Until(() => _diary.Count > 0);

        Assert.DoesNotContain("secret", Told());
        Assert.Contains("player.social_network_data.Editor", _backend.Log.Errors[0]);
    }

    [Fact]
    public void A_stored_secret_needs_its_password()
    {
        var stored = StringCipher.Encrypt("sesame", "password");
        Assert.Equal("sesame", new CoreServerSettings { EncipheredSecret = stored, CipherPassword = "password" }.ServerHash);
        Assert.Throws<InvalidDataException>(new CoreServerSettings { EncipheredSecret = stored }.Check);
        Assert.Throws<InvalidDataException>(new CoreServerSettings { EncipheredSecret = "AAAA" }.Check);
    }
}
