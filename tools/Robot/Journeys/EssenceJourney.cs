using Autofac;
using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>
/// The next hero must join by itself when the player gains enough essence for it. If the player already has enough, any other gain must do
/// the same.
/// </summary>
sealed class EssenceJourney() : SoloJourney("essence")
{
    protected override async Task Walk(Player player)
    {
        await ComeBackWith(player, trophies: 60, essence: 100);
        await ClaimUntilAHeroJoins(player);
        player.Expect(player.User.Resources["essence"].Value == 10, "the hero to be paid for once");

        // The next reward of the trophy road is gems.
        var price = Road(player).GetPurchasePrices(Road(player).GetCharacterInProgress()!)!.Full.Amount;
        await ComeBackWith(player, trophies: 85, essence: price);
        await ClaimUntilAHeroJoins(player);
        player.Expect(player.User.Resources["essence"].Value == 0, "the second hero to be paid for");
    }

    static Task ComeBackWith(Player player, int trophies, int essence) => player.ComeBackWith((_, account) =>
    {
        account.Account.HighestElo = trophies;
        account.Account.Resources["essence"] = essence;
    });

    static async Task ClaimUntilAHeroJoins(Player player)
    {
        var hero = Road(player).GetCharacterInProgress()!;
        await player.Press("TrophyRoad");
        do
        {
            await player.Press("Claim");
            await player.WaitFor("RewardOpeningMenu");
            while (player.Screen != "EloRewardsMenu") await player.Back();
        }
        while (Road(player).GetPurchasePrices(hero) is { Gems: > 0 });

        await player.Until(() => Road(player).GetCharacterInProgress() != hero, "the hero to join");
        await player.WaitFor("RewardOpeningMenu");
        await player.GoToLobby();
    }

    static HeroRoadsSystem Road(Player player) => player.Machine.Client.Resolve<HeroRoadsSystem>();
}
