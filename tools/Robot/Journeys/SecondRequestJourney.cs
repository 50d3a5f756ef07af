using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>
/// Two strangers meet in the party of a common friend. One must be able to send the other another friend request after the first was
/// declined, even if the sender's line was down at that time, and again after their friendship has ended.
/// </summary>
sealed class SecondRequestJourney() : Journey("second-request")
{
    public override int Clients => 3;

    public override bool HasMishaps => true;

    public override async Task Walk(Player[] players)
    {
        var (leader, asker, other) = (players[0], players[1], players[2]);
        players[..2].BecomeFriends();
        new[] { leader, other }.BecomeFriends();
        await players.FormParty();

        await Ask("Decline");
        await Ask("Decline", isLineDown: true);
        await Ask("Accept");
        await asker.Until(() => asker.Machine.Client.Resolve<FriendsService>().IsFriend(other.User.Nick.Value), "the friendship");
        await other.Press("FriendsTab");
        await other.Press(other.NameOf(asker));
        await other.Press("Remove");
        await Ask("Accept");

        async Task Ask(string answer, bool isLineDown = false)
        {
            await asker.Until(() => !asker.Machine.Client.Resolve<FriendsService>().IsFriend(other.User.Nick.Value), "strangers");
            await asker.Wait(1);
            await asker.Press("Slot2/HeroButton");
            await asker.Press("AddFriend");
            await other.GoToLobby();
            await other.Press("Friends");
            await other.Press("RequestsTab");
            await other.Until(() => other.CanPress(answer), "the request");

            asker.Machine.Cable.IsCut = isLineDown;
            if (isLineDown) await other.Wait(10);
            await other.Press(answer);
            await other.Wait(1);
            asker.Machine.Cable.IsCut = false;
        }
    }
}
