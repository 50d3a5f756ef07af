/*
 * Drives the chat over real connections and checks who may use a party's channel, how history
 * arrives, what is refused and where private messages go. Talk signs a player in and opens a chat
 * connection, Found creates a party's room over a separate relay connection, Say sends a request
 * and Hear takes the next report from the queue. Hear insists on the type of that very next
 * report, so the order of the steps is itself tested: a report left unread, or one that should not
 * have come, breaks a later step.
 */
using Gorvash.Economy;
using Gorvash.Load;
using static Gorvash.Economy.ChatReport;
using static Gorvash.Economy.ChatRequest;

namespace Gorvash.Server.Tests;

public sealed class ChatTests : RelayTest
{
    /// <summary>
    /// Both names belong to the room "den", so the party test runs once for each and expects the
    /// same access rules.
    /// </summary>
    const string Region = ChatProtocol.RegionChannel, Party = "den", QuickChat = "den_QC";

    [Theory]
    [InlineData(Party)]
    [InlineData(QuickChat)]
    public async Task Nobody_reads_or_writes_a_partys_channel_from_outside(string channel)
    {
        var (leader, member, stranger, twin) = (await Talk(), await Talk(), await Talk(), await Talk());
        await Found(leader, guest: member);
        // Access follows the seat in the room, so the member joins before subscribing, and the
        // connection is kept to leave with later.
        var seat = await Connect(member.Player);
        Ask<RelayReport.JoinedRoom>(seat, new RelayRequest.JoinRoom(Party));
        Say<Subscribed>(leader, new Subscribe(channel, 10));
        Assert.Equal([leader.Nick, member.Nick], Say<Subscribed>(member, new Subscribe(channel, 10)).Users);
        // The leader is told of the newcomer first. This report must be taken off the queue, or
        // the leader's next Say would meet it instead of the message.
        Assert.Equal(member.Nick, Hear<UserSubscribed>(leader).User);
        // The sender gets the message back as well, and Say consumes that copy.
        Say<Messages>(leader, new Publish(channel, "ours"));
        Assert.Equal((leader.Nick, "ours"), Hear<Messages>(member).Lines.Select(line => (line.Sender, line.Text)).Single());
        Assert.Contains("ours", (await History(member, channel)).ToString());

        // Leaving the room ends the subscription without a request from the member, and the leader
        // is told about it.
        Ask<RelayReport.LeftRoom>(seat, new RelayRequest.LeaveRoom());
        Assert.Equal(RelayRefusal.NotAllowed, Hear<Unsubscribed>(member).Code);
        Hear<UserUnsubscribed>(leader);

        // A room of the same name in another version is another party.
        await Found(twin, guest: member, version: "another");
        // Only the twin is listed, although the leader still sits in a "den" of the other version.
        // The member is a guest of both rooms but now sits in neither.
        Assert.Equal([twin.Nick], Say<Subscribed>(twin, new Subscribe(channel, 10)).Users);
        Assert.Equal("theirs", Say<Messages>(twin, new Publish(channel, "theirs")).Lines.Single().Text);

        // Had "theirs" crossed over, the leader would read it here first. Likewise, if "secret"
        // reached an outsider, the refusal expected below would not be the next report.
        Assert.Equal("secret", Say<Messages>(leader, new Publish(channel, "secret")).Lines.Single().Text);
        foreach (var outsider in new[] { member, stranger })
        {
            Assert.Equal(RelayRefusal.NotAllowed, Say<Unsubscribed>(outsider, new Subscribe(channel, 10)).Code);
            Assert.Equal(RelayRefusal.NotAllowed, Say<PublishRefused>(outsider, new Publish(channel, "psst")).Code);
            Assert.Equal(ErrorCodes.BadParameters, (int)(await History(outsider, channel))[Wire.ErrorCode]!);
            var added = await outsider.Player.Call("ChatService/AddMessage", new { channel, message = "psst" });
            Assert.Equal(ErrorCodes.BadParameters, (int)added[Wire.ErrorCode]!);
        }
    }

    [Fact]
    public async Task History_of_the_longest_texts_arrives_in_order_and_none_of_it_twice()
    {
        var talker = await Talk();
        // The texts start with 10 to 39, which keeps them distinct, and are padded to the greatest
        // allowed length.
        string[] texts = [.. Enumerable.Range(10, 30).Select(number => $"{number}".PadRight(ChatProtocol.LongestText, '<'))];
        foreach (var message in texts) (await talker.Player.Call("ChatService/AddMessage", new { channel = Region, message })).Ok();

        Say<Subscribed>(talker, new Subscribe(Region, History: 20));
        // Long history may be split over several reports, so lines are gathered until all 20 are
        // there. They must be texts 20 to 39 in order, so a repeated or missing line fails the
        // comparison.
        var lines = new List<ChatLine>();
        while (lines.Count < 20) lines.AddRange(Hear<Messages>(talker).Lines);
        Assert.Equal(texts[^20..], lines.Select(line => line.Text));

        // After holds the number of the last line already seen. With the second to last given,
        // only the final line comes, though 20 were asked for.
        Say<Subscribed>(talker, new Subscribe(Region, History: 20, After: lines[^2].Number));
        Assert.Equal(lines[^1], Hear<Messages>(talker).Lines.Single());
    }

    [Fact]
    public async Task Too_long_and_too_many_messages_are_refused_and_nonsense_disconnects()
    {
        var talker = await Talk();
        Say<Subscribed>(talker, new Subscribe(Region, 0));
        Say<PublishRefused>(talker, new Publish(Region, new string('a', ChatProtocol.LongestText + 1)));

        // The messages are sent without waiting for answers. Each gets one report, a delivery or a
        // refusal, so 40 reports mean that all were handled; the first must be delivered, and the
        // range leaves room for timing.
        for (var i = 0; i < 40; i++) talker.Chat.Send(new Publish(Region, "spam"));
        Until(() => talker.Chat.ChatReports.Count == 40);
        Assert.IsType<Messages>(talker.Chat.ChatReports.First());
        Assert.InRange(talker.Chat.ChatReports.Count(report => report is Messages), 5, 20);

        // Raw bytes bypass the typed requests. A null channel closes the connection, whereas a
        // text that is too long is only refused.
        talker.Chat.SendRequest("{\"$type\":3,\"Channel\":null}"u8);
        Until(() => talker.Chat.ClosedFor is not null);
        Assert.Equal(RelayRefusal.Malformed, talker.Chat.ClosedFor);
    }

    [Fact]
    public async Task A_private_message_reaches_the_newest_connection_under_the_real_name_or_is_lost()
    {
        var (ann, bob) = (await Talk(), await Talk());
        var again = await Talk(bob.Player);
        // Waiting for the old connection to close settles which one is the newest before the
        // message is sent.
        Until(() => bob.Chat.ClosedFor == RelayRefusal.SignedInElsewhere);
        ann.Chat.Send(new SendPrivate(bob.Nick, "hello"));
        Assert.Equal(new PrivateMessage(ann.Nick, "hello"), Hear<PrivateMessage>(again));

        // Malformed input closes bob's only remaining chat. The next message is then answered with
        // Absent, and the empty queue after he reconnects shows that it was not kept for him.
        again.Chat.SendRequest("nonsense"u8);
        Until(() => again.Chat.ClosedFor is not null);
        Assert.Equal(bob.Nick, Say<Absent>(ann, new SendPrivate(bob.Nick, "lost")).User);
        Assert.Empty((await Talk(bob.Player)).Chat.ChatReports);
    }

    static Task<Newtonsoft.Json.Linq.JObject> History(Talker talker, string channel) =>
        talker.Player.Call("ChatService/GetHistory", new { channel });

    /// <summary>
    /// Passing a player opens a further connection for the same account. The nick is read at
    /// sign-in, and the method returns only once the chat is connected.
    /// </summary>
    async Task<Talker> Talk(WireClient? player = null)
    {
        player ??= await NewPlayer();
        var nick = (await player.SignIn()).Nick();
        var talker = new Talker(player, nick, Open(await BareRelayClient.TicketOf(player), service: RelayService.Chat));
        Until(() => talker.Chat.IsConnected);
        return talker;
    }

    /// <summary>
    /// The guest is only invited here; taking the seat needs a JoinRoom of its own.
    /// </summary>
    async Task Found(Talker leader, Talker guest, string version = "one") => Ask<RelayReport.CreatedRoom>(
        await Connect(leader.Player, version),
        new RelayRequest.CreateRoom(Party, IsVisible: false, IsOpen: true, []) { Guests = [guest.Nick] });

    T Say<T>(Talker talker, ChatRequest request)
    {
        talker.Chat.Send(request);
        return Hear<T>(talker);
    }

    /// <summary>The very next report has to be of this kind.</summary>
    T Hear<T>(Talker talker)
    {
        Until(() => talker.Chat.ChatReports.Count > 0);
        return Assert.IsType<T>(talker.Chat.ChatReports.Dequeue());
    }

    sealed record Talker(WireClient Player, string Nick, BareRelayClient Chat);
}
