using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>From an empty profile through the first match and the name, and neither comes again.</summary>
sealed class FirstMatchJourney() : SoloJourney("first-match")
{
    public override bool StartsAsNewcomer => true;

    protected override async Task Walk(Player player)
    {
        await player.FollowFirstMatch(until: () => player.Machine.Shows("40 seconds"));

        // Even one who lets go of everything lives through the last stand.
        await player.WaitFor(Screens.Ranking, seconds: 60);
        await player.See("Victory");

        // The name's field takes no stray space, and has the keyboard again once the player has thought twice about quitting.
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
