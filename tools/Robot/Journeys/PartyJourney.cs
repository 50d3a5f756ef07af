using Gorvash.Client;
using Gorvash.Look;

namespace Gorvash.Robot;

/// <summary>
/// Four players become friends by ID, form a party, chat and play a match. Then they must be in the party again, and leave it.
/// </summary>
sealed class PartyJourney() : Journey("party")
{
    public override int Clients => 4;

    /// <summary>True, since a match of four players takes the robot about a quarter of its real time.</summary>
    public override bool IsLong => true;

    public override async Task Walk(Player[] players)
    {
        var (leader, guests) = (players[0], players[1..4]);
        Player[] party = [leader, .. guests];
        await BecomeFriends(leader, guests);
        await Gather(leader, guests);
        await ShowOff(guests[0], party);
        await Talk(party);

        await party.Together(async player =>
        {
            await player.Press("MatchControl/Ready");
            await player.Fight();
            await player.Press("Continue");
            await player.See("Among friends");
            await player.GoToLobby();
        });
        await party.Together(player => player.Until(() => player.CanPress("MatchControl/Ready"), "the party to be whole again", 300));
        await Talk(party);

        // So far, each guest is a friend of the leader only.
        await guests[0].Press("Slot2/HeroButton");
        await guests[0].Press("AddFriend");
        await leader.Press("Slot3/HeroButton");
        await leader.Press("Expel");
        await guests[2].See("Out of the party");
        await guests[2].GoToLobby();

        await leader.Press("LeaveParty");
        await guests[0].See($"{guests[0].NameOf(leader)} has left the party");
        await leader.Until(() => guests[..2].Any(guest => guest.CanPress("Invite")), "the lead to pass on");
        await guests[..2].Together(player => player.Press("LeaveParty"));
        await party.Together(player => player.Until(() => player.CanPress("Play"), "Play"));
    }

    static async Task BecomeFriends(Player leader, Player[] guests)
    {
        await guests.Together(async guest =>
        {
            await guest.Press("Slot1/Invite");
            await guest.Press("AddFriends");
            await guest.Fill("FriendId", leader.User.Nick.Value);
            await guest.Press("Invite");
            await guest.See("Request sent");
            await guest.GoToLobby();
        });

        await leader.Press("Friends");
        await leader.Press("RequestsTab");
        for (var count = 1; count <= guests.Length; count++)
        {
            await leader.Press("Accept");
            await leader.See($"({count}/50)");
        }

        await leader.GoToLobby();
    }

    /// <summary>Invites all guests into the party. The last one declines the first invitation.</summary>
    static async Task Gather(Player leader, Player[] guests)
    {
        await leader.See("is online");
        await leader.Press("Slot1/Invite");
        foreach (var guest in guests)
        {
            await leader.Press($"{guest.User.Nick.Value}/InviteFriend");
            if (guest == guests[^1])
            {
                await guest.Press("Reject");
                await leader.See("can't come right now");
                await leader.Press($"{guest.User.Nick.Value}/InviteFriend");
            }

            await guest.Press("Accept");
            await guest.Until(() => guest.CanPress("LeaveParty"), "a place in the party");
            await leader.Until(() => leader.Machine.Client.Resolve<PartyService>().IsUserInParty(guest.User.Nick.Value), "the row to go");
        }

        await leader.WaitFor(Screens.Lobby);
    }

    static async Task ShowOff(Player buyer, Player[] party)
    {
        const string Skin = "SKIN_DIZ_CARDS";

        await buyer.Press("Skins");
        await buyer.Press(Skin);
        await buyer.Press("Buy");
        await buyer.WaitFor("RewardOpeningMenu");
        await buyer.GoToLobby();
        await buyer.Press("Skins");
        await buyer.Press(Skin);
        await buyer.Wait(1);
        await buyer.GoToLobby();
        await party.Together(player => player.Until(
            () => player.Machine.Tree.Running<CharacterDisplayerView>().Any(toy => toy.Hero == HeroToy.Of(Skin)),
            "the new skin on a podium"));
    }

    static async Task Talk(Player[] party)
    {
        var words = $"<b>Bring {party[1].Random.Next(100)} snacks";
        await party[1].Press("Chat");
        await party[1].Fill("ChatField", words);
        await party[1].Press("Send");
        await party[0].Press("Chat");
        await party[..2].Together(player => player.See(words));

        // The first player stays in the chat, and must read the phrase there.
        await party[1..].Together(player => player.GoToLobby());
        await party[2].Press("QuickChat");
        await party[2].Press("Let's go!");
        await party.Together(player => player.See("Let's go!"));
        await party[0].GoToLobby();
    }
}
