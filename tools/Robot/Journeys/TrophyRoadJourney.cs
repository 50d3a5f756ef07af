/*
 * Claims a reward as one player, checks that the money grew, and after a restart that nothing is
 * left to claim.
 */
using Autofac;
using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>Every player can claim the first reward of the trophy road, but only once.</summary>
sealed class TrophyRoadJourney() : SoloJourney("trophy-road")
{
    protected override async Task Walk(Player player)
    {
        var coins = player.User.Resources["money"].Value;
        await player.Press("TrophyRoad");
        await player.Press("Claim");
        await player.WaitFor("RewardOpeningMenu");
        await player.GoToLobby();
        player.Expect(player.User.Resources["money"].Value > coins, "the reward's coins");

        await player.KillAndRestart();
        await player.Press("TrophyRoad");
        // Without this wait, `Claim` could be missing only because the road isn't shown yet.
        await player.See("Next goal");
        player.Expect(!player.CanPress("Claim"), "nothing more to claim");
    }
}
