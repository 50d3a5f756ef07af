using Gorvash.Economy;

namespace Gorvash.Robot;

/// From an empty profile through the first match and the name, and neither comes again.
sealed class FirstMatchJourney() : SoloJourney("first-match")
{
    public override bool StartsAsNewcomer => true;

    protected override async Task Walk(Player player)
    {
        await player.FollowFirstMatch(until: () => player.Screen == Screens.Ranking);
        await player.See("Victory");

        await player.PlayFirstMatch("Marlow");
        await player.Wait(1);
        await player.KillAndRestart();
        await player.WaitFor(Screens.Lobby);
        player.Expect(UserNameUtils.GetName(player.User.Nick.Value) == "Marlow", "the chosen name");
    }
}
