using Autofac;
using Gorvash.Client;

namespace Gorvash.Robot;

/// Essence that fills the hero road brings the next hero, without another press.
sealed class EssenceJourney() : SoloJourney("essence")
{
    protected override async Task Walk(Player player)
    {
        var id = player.User.Id;
        player.Quit();
        player.Machine.World.Backstage.Visit(id, (_, account) =>
        {
            account.Account.HighestElo = 60;
            return account.Account.Resources["essence"] = 100;
        });
        await player.Start();
        await player.GoToLobby();

        var road = player.Machine.Client.Resolve<HeroRoadsSystem>();
        var hero = road.GetCharacterInProgress();
        await player.Press("TrophyRoad");
        while (player.User.Resources["essence"].Value == 100)
        {
            await player.Press("Claim");
            await player.WaitFor("RewardOpeningMenu");
            while (player.Screen != "EloRewardsMenu") await player.Back();
        }

        await player.Until(() => road.GetCharacterInProgress() != hero, "the hero to join");
        await player.WaitFor("RewardOpeningMenu");
        await player.GoToLobby();
        player.Expect(player.User.Resources["essence"].Value == 10, "the hero to be paid for once");
    }
}
