/*
 * Tests friendship from invitation to deletion: who may answer, when an invitation lapses, both
 * sides of the list, the daily gift and the limit on friends. The helpers wrap single calls, and
 * Befriend chains them: Invite sends the request, InBox reads it on the other side and Answer
 * accepts it. Invite and Answer return the raw reply, so that a test can expect either success or
 * a certain refusal. Players are addressed by nick, which NickOf reads anew through a sign-in each
 * time.
 */
using Gorvash.Economy;
using Gorvash.Load;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class FriendsTests : ServerTest
{
    static async Task<JObject> Invite(WireClient from, WireClient to) => await from.Call("Friends/Invite", new { nick = await NickOf(to) });

    static async Task<string> NickOf(WireClient client) => (await client.SignIn()).Nick();

    static async Task<Message[]> InBox(WireClient client) =>
        [.. (await client.Call("InBox/Refresh")).Ok().At<InBoxModel>("dynamicData.inbox").Messages.Values];

    static async Task<GameGorvashFriendsModel> Friends(WireClient client) =>
        (await client.Call("Friends/Refresh")).Ok().At<GameGorvashFriendsModel>("dynamicData.friends");

    /// <summary>
    /// The sender's nick and the message id come from the invitation and not from the client, so a
    /// test can let the wrong player answer it.
    /// </summary>
    static Task<JObject> Answer(WireClient client, string path, Message invitation) =>
        client.Call(path, new { nick = invitation.From, message_id = invitation.Id });

    /// <summary>
    /// The newest message is taken to be the last, which lets this work while an older invitation
    /// is still waiting in the inbox.
    /// </summary>
    static async Task Befriend(WireClient one, WireClient other)
    {
        (await Invite(one, other)).Ok();
        (await Answer(other, "Friends/Accept", (await InBox(other))[^1])).Ok();
    }

    [Fact]
    public async Task An_accepted_invitation_makes_friends_of_both_even_across_a_new_name()
    {
        // The nick is sent in lower case below, so the search for a player has to ignore case.
        var (ann, bob) = (await NewPlayer(), await NewPlayer());
        (await ann.Call("Friends/Invite", new { nick = (await NickOf(bob)).ToLowerInvariant() })).Ok();
        var invitation = Assert.Single(await InBox(bob));
        Assert.Equal((Message.MessageType.FRIEND_REQUEST, await NickOf(ann)), (invitation.Type, invitation.Body.Text.Translations["nick"]));

        // The invitation still holds the old nick in From when bob accepts it. The answer must
        // nevertheless find ann and list her under the new name.
        var renamed = (await ann.Call("User/UpdateNick", new { nick = "Annie" })).Nick();
        var reply = (await Answer(bob, "Friends/Accept", invitation)).Ok();

        Assert.Equal(0, reply.At<int>("dynamicData.inbox.message_count"));
        Assert.Equal(ann.PlayerId, reply.At<GameGorvashFriendsModel>("dynamicData.friends").GorvashFriends[renamed].Id);
        var back = await Friends(ann);
        // The clock stands still in this test, so the last connection can be compared to the exact
        // second.
        Assert.Equal((1, Clock.Now.ToUnixTimeSeconds()), (back.FriendsCount, back.GetFriendByNick(await NickOf(bob))!.LastConnection));
    }

    [Fact]
    public async Task Wrong_invitations_and_answers_are_refused()
    {
        // An unknown nick and one's own nick get the same refusal, 1500.
        var (ann, bob, eve) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        (await ann.Call("Friends/Invite", new { nick = "Nobody#0000" })).Refused(1500);
        (await Invite(ann, ann)).Refused(1500);

        // One waiting invitation blocks a second in both directions: ann cannot repeat hers and
        // bob cannot send one back.
        await Invite(ann, bob);
        (await Invite(ann, bob)).Refused(1503);
        (await Invite(bob, ann)).Refused(1503);

        // Only the receiver may answer: the sender and an outsider are both refused with 1504.
        var invitation = Assert.Single(await InBox(bob));
        (await Answer(ann, "Friends/Accept", invitation)).Refused(1504);
        (await Answer(eve, "Friends/Cancel", invitation)).Refused(1504);
        // The reply is not checked. What counts is that bob can still accept afterwards, so eve's
        // delete left his message alone.
        await Answer(eve, "InBox/Delete", invitation);
        (await Answer(bob, "Friends/Accept", invitation)).Ok();
        (await Invite(ann, bob)).Refused(1502);
    }

    /// <summary>
    /// Null stands for giving no answer and letting the invitation run out.
    /// </summary>
    [Theory]
    [InlineData("Friends/Cancel")]
    [InlineData("InBox/Delete")]
    [InlineData(null)]
    public async Task An_invitation_turned_down_deleted_or_run_out_can_be_sent_again(string? answer)
    {
        var (ann, bob) = (await NewPlayer(), await NewPlayer());
        await Invite(ann, bob);
        var invitation = Assert.Single(await InBox(bob));

        // The clock moves by exactly the lifetime, so the invitation is already gone in that
        // second.
        if (answer is null) Clock.Now += TimeSpan.FromSeconds(Invitations.Lifetime);
        else (await Answer(bob, answer, invitation)).Ok();

        Assert.Empty(await InBox(bob));
        (await Answer(bob, "Friends/Accept", invitation)).Refused(1504);
        (await Invite(ann, bob)).Ok();
    }

    /// <summary>
    /// After the accepted forms, a list holding a number and a list of 1000 names are both refused
    /// with 11.
    /// </summary>
    [Fact]
    public async Task Friends_are_deleted_for_both_whichever_way_the_list_is_written()
    {
        var (ann, bob) = (await NewPlayer(), await NewPlayer());
        // The second name is no friend's. It must be passed over without stopping the deletion of
        // the first.
        var list = new JArray(await NickOf(bob), "Gone#0000");
        // The same list comes as an array, as JSON text and as an object with its type and values.
        // Each round makes the friendship anew, since the round before deleted it.
        foreach (var nicks in new JToken[] { list, list.ToString(), new JObject { ["$type"] = "System.String[]", ["$values"] = list } })
        {
            await Befriend(ann, bob);

            Assert.Equal(0, (await ann.Call("Friends/Delete", new { nicks })).Ok().At<int>("dynamicData.friends.friendsCount"));
            Assert.Empty((await Friends(bob)).Friends);
        }

        (await ann.Call("Friends/Delete", new { nicks = "[1]" })).Refused(11);
        (await ann.Call("Friends/Delete", new { nicks = Enumerable.Repeat("Gone#0000", 1000) })).Refused(11);
    }

    [Fact]
    public async Task A_friend_gets_one_gift_a_day_and_shows_an_avatar()
    {
        var (ann, bob) = (await NewPlayer(), await NewPlayer());
        // The nick is also the key to bob's entry in the lists below. A gift before the friendship
        // is refused with 1506.
        var gift = new { nick = await NickOf(bob) };
        (await ann.Call("Friends/SendGift", gift)).Refused(1506);
        await Befriend(ann, bob);
        (await bob.Call("User/ChangeAvatar", new { avatar = "moth" })).Ok();

        // The avatar was changed after the two became friends, so the entry has to show bob's
        // present one. A second gift on the same day gets 1507.
        var friend = (await ann.Call("Friends/SendGift", gift)).Ok().At<GameGorvashFriendsModel>("dynamicData.friends").Friends[gift.nick];
        Assert.Equal(("moth", true), (friend.Avatar, friend.TodayGifted));
        (await ann.Call("Friends/SendGift", gift)).Refused(1507);

        // A day later the mark is gone and the next gift goes through.
        Clock.Now += TimeSpan.FromDays(1);
        Assert.False((await Friends(ann)).Friends[gift.nick].TodayGifted);
        (await ann.Call("Friends/SendGift", gift)).Ok();
    }

    [Fact]
    public async Task A_full_list_refuses_and_leaves_the_invitation_waiting()
    {
        var (star, late, later) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        // This invitation has to come before the list is full, since a full list refuses new ones
        // with 1505. Accepting it later fails with 1501 and must not use it up.
        await Invite(late, star);
        // Each new friend's invitation lands behind the waiting one, and Befriend accepts the
        // last, so the first stays unanswered.
        for (var count = 0; count < FriendModel.MostFriends; count++) await Befriend(await NewPlayer(), star);

        (await Answer(star, "Friends/Accept", Assert.Single(await InBox(star)))).Refused(1501);
        Assert.Single(await InBox(star));
        (await Invite(later, star)).Refused(1505);
    }
}
