using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>
/// Friends leave a party of four in different ways, and the others must read how. Then one of two friends closes the game just after both
/// are ready, and the other must read that at once.
/// </summary>
sealed class PartingsJourney() : Journey("partings")
{
    public override int Clients => 4;

    public override bool HasMishaps => true;

    public override async Task Walk(Player[] players)
    {
        var (ann, bob, cat, dot) = (players[0], players[1], players[2], players[3]);
        players.BecomeFriends();
        await players.FormParty();

        dot.Machine.Cable.IsCut = true;
        await ann.Press("Slot2/HeroButton");
        await ann.Press("Expel");
        await bob.See("was sent away");
        await bob.See($"{bob.NameOf(dot)} has lost touch", seconds: 70);
        await bob.Press("LeaveParty");
        await ann.See("has left the party");

        await players[..2].FormParty();
        await players[..2].Together(player => player.Press("MatchControl/Ready"));
        await bob.Until(() => bob.Machine.Client.Resolve<PartyService>().IsChangingRoom, "the party to set off");
        bob.Quit();
        await ann.See("has closed the game", seconds: 6);
        await ann.GoToLobby();
        await ann.Until(() => ann.CanPress("Play"), "Play");
        await bob.Start();
        await bob.GoToLobby();
    }
}
