using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>Starts with an empty profile, plays the first match and chooses a name. After a restart, neither may come again.</summary>
sealed class FirstMatchJourney() : SoloJourney("first-match")
{
    public override bool StartsAsNewcomer => true;

    protected override async Task Walk(Player player)
    {
        await player.FollowFirstMatch(until: () => player.Machine.Shows("40 seconds"));

        // The hero must survive the last fight even if the player does nothing.
        await player.WaitFor(Screens.Ranking, seconds: 60);
        await player.See("Victory");

        // The name field must ignore the leading space. It must also have the keyboard again after the player has decided not to quit.
        await player.FollowFirstMatch(until: () => player.Screen == Newcomers.Welcome);
        await player.Wait(1);
        await player.Hit(Key.Escape);
        await player.See("Quit the game?");
        await player.Hit(Key.Escape);
        await player.Wait(1);
        await player.Type(" Marlow");
        await player.Hit(Key.Enter);
        await player.WaitFor(Screens.Lobby);
        await player.Wait(1);
        await player.KillAndRestart();
        await player.WaitFor(Screens.Lobby);
        player.Expect(UserNameUtils.GetName(player.User.Nick.Value) == "Marlow", "the chosen name");
    }
}
