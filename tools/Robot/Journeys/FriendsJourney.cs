using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>
/// Two players become friends by ID, see each other go offline and online, claim the first reward, and end the friendship.
/// </summary>
sealed class FriendsJourney() : Journey("friends")
{
    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var (ann, bob) = (players[0], players[1]);
        await players.Together(OpenFriends);
        await ann.See("(0/50)");
        await ann.Press("AddFriends/Share");
        ann.Expect(ann.Clipboard.Contains(ann.User.Nick.Value) && ann.Clipboard.Contains("http"), "the id and a link on the clipboard");
        await bob.Press("Copy");
        var id = bob.Clipboard;

        await Invite(ann, ann.User.Nick.Value, "your own ID");
        await Invite(ann, "Nobody#0000", "Nobody has that ID");
        await Invite(ann, id.ToLowerInvariant(), "Request sent");
        await bob.Press("RequestsTab");
        await bob.Press("Decline");
        await bob.See("Nobody is knocking");

        // The second request is sent while the player is offline. It must be there after the next start.
        bob.Quit();
        await Invite(ann, id, "Request sent");
        await bob.Start();
        await bob.GoToLobby();
        await bob.Until(() => bob.Machine.Texts.Any(text => text.Label.Node.Path.Contains("Friends/Count")), "an alert for the request");
        await OpenFriends(bob);
        await bob.Press("RequestsTab");
        await bob.Press("Accept");
        await bob.See("is your friend now");
        await bob.Press("FriendsTab");
        await players.Together(player => player.See("Online"));

        var coins = ann.User.Resources["money"].Value;
        await ann.Press("Claim");
        await ann.WaitFor("RewardOpeningMenu");
        await OpenFriends(ann);
        ann.Expect(ann.User.Resources["money"].Value > coins && !ann.CanPress("Claim"), "the first reward, once");

        bob.Quit();
        await ann.See("Offline");
        await bob.Start();
        await ann.See("Online");

        await OpenFriends(bob);
        await ann.Press("FriendRow");
        await ann.Press("Profile");
        await ann.WaitFor("UserInfoMenu");
        await ann.See(UserNameUtils.GetName(id));
        await ann.Back();
        await ann.Press("FriendRow");
        await ann.Press("Profile");
        await ann.See("Matches played");
        await ann.Back();
        await ann.Press("FriendRow");
        await ann.Press("Remove");
        await players.Together(player => player.See("(0/50)"));
        await players.Together(player => player.GoToLobby());
    }

    static async Task OpenFriends(Player player)
    {
        await player.GoToLobby();
        await player.Press("Friends");
        await player.WaitFor("FriendsMenu");
    }

    static async Task Invite(Player player, string id, string answer)
    {
        await player.Fill("FriendId", id);
        await player.Press("Invite");
        await player.See(answer);
        await player.Until(() => !player.Machine.Shows(answer), "the answer to go");
    }
}
