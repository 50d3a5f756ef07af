using Gorvash.Client;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Robot;

/// <summary>
/// The line of one of two friends is cut for more than a minute during their match, and the player's hero is defeated meanwhile. The other
/// must read in the lobby for whom the party waits, and why. Back in the party, the player must read what the match has paid.
/// </summary>
sealed class MissedMatchJourney() : Journey("missed-match")
{
    public override int Clients => 2;

    public override bool HasMishaps => true;

    public override async Task Walk(Player[] players)
    {
        var (lost, friend) = (players[0], players[1]);
        players.BecomeFriends();
        await players.FormParty();
        await players.Together(player => player.Press("MatchControl/Ready"));
        await players.Together(player => player.WaitFor(Screens.Match, seconds: 120));

        await players.Together(async player =>
        {
            if (player == friend)
            {
                await friend.Fight();
                await friend.GoToLobby();
                await friend.See("Has lost touch");
                friend.Expect(friend.Machine.Shows("Waiting for friends…"), "not to read that a friend is still playing");
                return;
            }

            await lost.Until(() => HealthOf(lost) < .3f, "foes to find the hero", 120);
            lost.Machine.Cable.IsCut = true;
            await lost.See("You have lost touch", seconds: 90);
            lost.Machine.Cable.IsCut = false;
            await lost.GoToLobby();
            await lost.See("Your last match went on without you: ", seconds: 300);
            lost.Expect(lost.Machine.Shows("season points +"), "to read what it has paid");
        });
    }

    static float HealthOf(Player player)
    {
        var game = player.Machine.Client.Resolve<SimulationRunner>().Game;
        foreach (var hero in game.Verified.With<PlayerLink>())
            if (game.Verified.Get<PlayerLink>(hero).PlayerRef == game.LocalPlayers[0])
                return Health.GetShareLeft(game.Verified, hero).ToFloat();
        return 1;
    }
}
