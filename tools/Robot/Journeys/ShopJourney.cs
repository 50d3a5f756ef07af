using Autofac;
using Gorvash.Client.Meta;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// The gift, a hero, a bundle and both kinds of pack; then midnight with the shop open, years of absence, and a restart.
sealed class ShopJourney() : Journey("shop")
{
    const string Shop = "ShopMenu", Rewards = "RewardOpeningMenu";

    public override async Task Walk(Player[] players)
    {
        var player = players[0];
        var gems = Gems(player);
        await player.Press("Shop");

        var hero = OfferOf(player, OfferVisualTypes.Hero);
        await player.Press(hero.Id);
        await Buy(player, "Buy");
        var bought = player.Machine.Client.Resolve<GorvashCharacterSystem>().FindCharacterById(hero.CharacterPrizes.Keys.Single());
        player.Expect(bought is { Model.IsUnlocked: true }, "the hero to be the player's");

        var bundle = OfferOf(player, OfferVisualTypes.Resources);
        await Buy(player, bundle.Id);
        await Buy(player, "MONEY_POUCH");
        await Buy(player, "GEMS_FEW");
        await player.Press("GEMS_FEW");
        await player.See("still filling up");
        player.Expect(Gems(player) == gems - hero.Cost - bundle.Cost - 20 + 2, "to have paid what the labels said");

        await Buy(player, "DailyGift");
        player.Expect(!player.CanPress("DailyGift"), "the gift to be gone");

        foreach (var days in new[] { 1, 1000 })
        {
            player.Machine.World.Clock.Skip(TimeSpan.FromDays(days));
            await Buy(player, "DailyGift");
        }

        await Buy(player, "GEMS_FEW");
        gems = Gems(player);
        await player.KillAndRestart();
        await player.GoToLobby();
        player.Expect(Gems(player) == gems && OfferOf(player, OfferVisualTypes.Daily).Purchased, "all to be as before the restart");
    }

    static int Gems(Player player) => player.User.Resources["gems"].Value;

    static OfferDynamicModel OfferOf(Player player, string visualType) =>
        player.Machine.Client.Resolve<OffersSystem>().Offers.Values.Single(offer => offer.VisualType == visualType);

    static async Task Buy(Player player, string button)
    {
        await player.Press(button);
        await player.WaitFor(Rewards);
        while (player.Screen != Shop) await player.Back();
    }
}
