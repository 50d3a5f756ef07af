using Gorvash.Client;

namespace Gorvash.Robot.Tests;

public sealed class HeroPurchaseTests
{
    [Fact]
    public void A_hero_that_should_join_by_itself_and_cannot_is_in_the_log()
    {
        var journey = new Improvised(async player =>
        {
            var road = player.Machine.Client.Resolve<HeroRoadsSystem>();
            SetEssence(player, road.GetPurchasePrices(road.GetCharacterInProgress()!)!.Full.Amount);
            await player.KillAndRestart();
            await player.GoToLobby();

            await player.Press("TrophyRoad");
            await player.Press("Claim");
            await player.WaitFor("RewardOpeningMenu");
            SetEssence(player, 0);
            while (player.Screen == "RewardOpeningMenu") await player.Back();
            await player.WaitFor("GenericPopupMenu");
        });
        var report = Outing.Run(new Options { Journey = journey });

        Assert.Contains(report.Errors, error => error.What.StartsWith("Error purchasing character"));
    }

    static void SetEssence(Player player, int amount) => player.Machine.World.Backstage.Visit(player.User.Id, (_, account) =>
    {
        account.Account.HighestElo = 60;

        // Gems would pay for the missing essence.
        account.Account.Resources["gems"] = 0;
        return account.Account.Resources["essence"] = amount;
    });
}
