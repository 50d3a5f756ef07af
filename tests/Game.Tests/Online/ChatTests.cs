using System.Diagnostics;
using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Game.Tests.Backend;

namespace Gorvash.Game.Tests.Online;

/// <summary>Two real clients without screens, and a stand-in for their parties.</summary>
public sealed class ChatTests : IDisposable
{
    const float Step = .05f;

    readonly TestServer _server = new();
    readonly List<Talker> _talkers = [];
    readonly Talker _ann, _bob;
    float _seconds;

    public ChatTests()
    {
        _ann = Join("ann");
        _bob = Join("bob");
    }

    public void Dispose()
    {
        foreach (var talker in Enumerable.Reverse(_talkers)) talker.Client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void Only_sound_messages_are_shown_as_plain_text_and_under_the_real_senders_name()
    {
        Assert.All(["", " \n", "\u202E", new string('a', 141)], text => Assert.False(_ann.Chat.PublishMessage(text)));

        string[] forged = ["[1", "null", """{"MessageText":null}""", """{"SenderId":"Boss#0001","MessageText":"a\nb\u202Ec"}"""];
        foreach (var text in forged) _ann.Client.Resolve<ChatClient>().Send(new ChatRequest.Publish(ChatProtocol.RegionChannel, text));
        var emoji = string.Concat(Enumerable.Repeat("😀", 70));
        Until(() => _ann.Chat.GetLastMessage() is not null);
        Assert.True(_ann.Chat.PublishMessage(emoji));
        Until(() => _bob.Chat.GetChannelMessages().Count == 2 && _ann.Sent.Count == 1);

        var shown = _bob.Chat.GetChannelMessages().Select(message => (message.SenderId, message.MessageText));
        Assert.Equal([(_ann.Nick, emoji), (_ann.Nick, "a bc")], shown);
        Assert.DoesNotContain(_bob.Client.Log.Problems, line => line.Contains("could not be handled"));
    }

    [Fact]
    public void What_is_refused_or_cannot_go_out_never_looks_sent_and_a_drop_repeats_nothing()
    {
        for (var i = 0; i < 30; i++) Assert.True(_ann.Chat.PublishMessage($"{i}"));
        Until(() => _ann.Sent.Count + _ann.Lost.Count == 30 && _bob.Chat.GetChannelMessages().Count == _ann.Sent.Count);
        Assert.Equal("29", _ann.Lost[^1]);
        Assert.Equal(_ann.Sent, _ann.Chat.GetChannelMessages().Select(message => message.MessageText).Reverse());

        _ann.Chat.Disconnect();
        Assert.False(_ann.Chat.PublishMessage("into the void"));
        Assert.True(_bob.Chat.PublishMessage("while you were out"));
        Until(() => _ann.Chat.GetLastMessage()!.SenderId == _bob.Nick);
        Assert.Equal(_ann.Sent.Count + 1, _ann.Chat.GetChannelMessages().Count);
    }

    [Fact]
    public void A_partys_channel_is_joined_as_soon_as_its_room_is_and_again_in_the_next_one()
    {
        var relay = _ann.Client.Resolve<RelayClientWrapper>();
        relay.Connect("test");
        _ann.Chat.SubscribeToChannel("den");
        Until(() => relay.IsConnected);
        for (var round = 0; round < 2; round++)
        {
            Assert.False(_ann.Chat.PublishMessage("too early", "den"));
            relay.Send(new RelayRequest.CreateRoom("den", IsVisible: false, IsOpen: true, []));
            Until(() => _ann.Chat.IsUserConnectedToChannel("den", _ann.Nick));
            relay.Send(new RelayRequest.LeaveRoom());
            Until(() => _ann.Chat.GetConnectedUsersAmount("den") == 0);
        }
    }

    [Fact]
    public void Presence_follows_a_party_a_new_name_a_restart_of_the_server_and_a_quit()
    {
        Befriend();
        _bob.Party.CanGiveWay = false;
        Until(() => _ann.Friend is { IsConnected: true, IsPlaying: true, IsInParty: true });

        _bob.Party.CanGiveWay = true;
        _bob.Client.Call<CallUpdateNick>(call => call.Nick = "Robert");
        Until(() => _ann.Friend is { State: eFriendState.ONLINE } friend && friend.Nick.StartsWith("Robert#"));

        _server.Stop();
        Until(() => !_ann.Friend!.IsConnected && !_bob.Friend!.IsConnected);
        var asked = _server.Link.Count(Wire.RelayTicket.Path);
        Until(() => _server.Link.Count(Wire.RelayTicket.Path) > asked + 12);
        _server.Start();
        Until(() => _ann.Friend!.IsConnected && _bob.Friend!.IsConnected);
        Assert.Null(_ann.Client.Trouble);

        var quitAt = _seconds;
        _talkers.Remove(_bob);
        _bob.Client.Dispose();
        Until(() => !_ann.Friend!.IsConnected);
        Assert.True(_seconds - quitAt < 30, "Only the long silence gave it away.");
    }

    [Fact]
    public void A_server_that_stays_away_is_looked_for_ever_more_rarely_but_for_good()
    {
        _server.Stop();
        Until(() => _ann.Chat.IsServerAway);
        var stoppedAt = _seconds;
        Until(() => _seconds > stoppedAt + 100, step: 1);
        var (asked, since) = (_server.Link.Count(Wire.RelayTicket.Path), _seconds);
        Until(() => _seconds > since + 60, step: 1);
        // At first, both clients try every second. In this time, that would be 120 tries. On a busy machine, a single one can take longer.
        Assert.InRange(_server.Link.Count(Wire.RelayTicket.Path) - asked, 0, 40);

        _server.Start();
        Until(() => _ann.Chat is { IsConnected: true, IsServerAway: false }, step: 1);
    }

    [Fact]
    public void A_server_that_comes_back_without_its_players_signs_out_whoever_waited()
    {
        _server.Stop();
        foreach (var file in Directory.GetFiles(_server.Folder, "server.db*")) File.Delete(file);
        _server.Start();
        Until(() => _ann.Client.Trouble is { ErrorCode: ErrorCodes.ResultSessionNotFound });
    }

    [Fact]
    public void Commands_count_only_when_well_formed_and_in_the_senders_own_name()
    {
        var (nick, name) = (_ann.Nick, UserNameUtils.GetName(_ann.Nick));
        string[] commands =
        [
            "PARTY_INVITATION", $"PARTY_INVITATION/{name}/{nick}", "PARTY_INVITATION/Boss/Boss#0001/R1", $"PARTY_INVITATION/Boss/{nick}/R1",
            $"party_invitation/{name}/{nick}/R1", "PARTY_ACCEPTED/Boss#0001", $"PARTY_DECLINED/{nick}/more", "", "/",
            "PARTY_WITHDRAWN/Boss#0001", $"PARTY_INVITATION/{name}/{nick}/R2", $"PARTY_WITHDRAWN/{nick}", $"PARTY_ACCEPTED/{nick}",
        ];
        foreach (var command in commands) _ann.Chat.SendPrivateCommand(_bob.Nick, command);
        Until(() => _bob.Party.Heard.Contains($"answer {nick}"));
        Assert.Equal([$"invitation {name} {nick} R2", $"withdrawn {nick}", $"answer {nick}"], _bob.Party.Heard);

        _bob.Party.CanGiveWay = false;
        _ann.Chat.SendPrivateCommand(_bob.Nick, $"PARTY_INVITATION/{name}/{nick}/R3");
        Until(() => _ann.Party.Heard.Contains($"answer {_bob.Nick}"));
        Assert.Equal(3, _bob.Party.Heard.Count);
    }

    void Befriend()
    {
        _ann.Client.Call<CallInvite>(call => call.FullNick = _bob.Nick);
        _ann.Friends.GetUserState(_bob.Nick);
        Until(() => _bob.Friends.GetFriendsInvitations() is [_]);
        var request = _bob.Friends.GetFriendsInvitations()[0];
        _bob.Client.Call<CallAccept>(call => (call.FullNick, call.MessageId) = (request.Nick, request.MessageID));
        Until(() => _ann.Friend is { IsConnected: true } && _bob.Friend is { IsConnected: true });
    }

    Talker Join(string profile)
    {
        var party = new PartyStandIn();
        var client = TestClient.SignedIn(_server, profile, setup => setup with
        {
            Install = builder => builder.RegisterInstance(party).AsImplementedInterfaces(),
        });
        var talker = new Talker(client, party);
        var bus = client.Resolve<IMessageBus>();
        bus.Subscribe<ChatMessageSentEvent>(sent => talker.Sent.Add(sent.Message.MessageText));
        bus.Subscribe<ChatMessageLostEvent>(lost => talker.Lost.Add(lost.Text));
        _talkers.Add(talker);
        Until(() => talker.Chat.IsUserConnectedToChannel(ChatProtocol.RegionChannel, talker.Nick));
        return talker;
    }

    void Until(Func<bool> condition, float step = Step)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Thread.Sleep(3))
        {
            if (waited.Elapsed.TotalSeconds > 30) Assert.Fail(string.Join('\n', _talkers[^1].Client.Log.Lines.TakeLast(40)));
            foreach (var talker in _talkers) talker.Client.Game.Tree.Step(step);
            _seconds += step;
        }
    }

    sealed record Talker(TestClient Client, PartyStandIn Party)
    {
        public List<string> Sent { get; } = [];
        public List<string> Lost { get; } = [];
        public string Nick => Client.User.Nick.Value;
        public ChatService Chat => Client.Resolve<ChatService>();
        public FriendsService Friends => Client.Resolve<FriendsService>();
        public GorvashFriendModel? Friend => Friends.GetFriends().SingleOrDefault();
    }

    sealed class PartyStandIn : ICheckPartyStateService, IPartyInvitationReceiver
    {
        public List<string> Heard { get; } = [];
        public bool IsInParty => !CanGiveWay;
        public bool CanGiveWay { get; set; } = true;

        public void RecieveInvitation(string leaderName, string leaderId, string roomName) =>
            Heard.Add($"invitation {leaderName} {leaderId} {roomName}");

        public bool SettleIfCrossed(string leaderName, string leaderId, string roomName) => false;

        public void RemoveInvitationByReciever(string reciever, bool hasDeclined) => Heard.Add($"answer {reciever}");

        public void RemoveInvitationByMaster(string leaderId) => Heard.Add($"withdrawn {leaderId}");
    }
}
