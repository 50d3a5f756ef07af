using Autofac;
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>
/// Takes the daily gift, and buys a hero, a bundle and both kinds of packs. Then a day and later some years pass while the shop is open,
/// and the game is restarted.
/// </summary>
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
        await Buy(player, "Unlock");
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
        await ComeTooLate(player);

        await player.Press("PremiumPass");
        await player.Press("Buy");
        await player.WaitFor("PremiumPassPurchasedMenu");
        await player.WaitFor(Screens.Lobby);
        await player.Press("Shop");
        await player.Until(() => player.CanPress("ResourcesTab"), "the shop's tabs");
        player.Expect(!player.CanPress("PassTab"), "the pass to have left the shop");

        gems = Gems(player);
        await player.KillAndRestart();
        await player.GoToLobby();
        player.Expect(Gems(player) == gems && OfferOf(player, OfferVisualTypes.Daily).Purchased, "all to be as before the restart");

        await RunOutOfGems(player);
    }

    /// <summary>
    /// Buys an offer that has ended for the server, but not yet for the client. The player must read that, and the game must not restart.
    /// </summary>
    static async Task ComeTooLate(Player player)
    {
        var id = OfferOf(player, OfferVisualTypes.Hero).Id;
        await player.Press(id);
        player.Machine.World.Backstage.Visit(player.User.Id, (_, account) =>
        {
            account.Data.LastDeal.Ended = [id];
            return account.Data.Offers.Remove(id);
        });

        await player.Press("Unlock");
        await player.See("has just ended");
        await player.WaitFor(Shop);
        await player.Until(() => !player.CanPress(id), "the offer to go");
    }

    static async Task RunOutOfGems(Player player)
    {
        player.Machine.World.Backstage.Visit(player.User.Id, (_, account) => account.Account.Resources["gems"] = 0);
        player.Machine.World.Clock.Skip(TimeSpan.FromDays(100));
        await player.KillAndRestart();
        await player.GoToLobby();

        await player.Press("Shop");
        await player.Press(OfferOf(player, OfferVisualTypes.Resources).Id);
        await player.See("enough gems");
        await player.Press(OfferOf(player, OfferVisualTypes.Hero).Id);
        await player.Press("Unlock");
        await player.Press("ToShop");
        await player.WaitFor(Shop);

        await player.Wait(1);
        await player.Press("PassTab");
        await player.Wait(1);
        await player.Press("PremiumPass");
        await player.Press("Buy");
        await player.Press("ToShop");
        await player.WaitFor(Shop);
    }

    static int Gems(Player player) => player.User.Resources["gems"].Value;

    static OfferDynamicModel OfferOf(Player player, string visualType) =>
        player.Machine.Client.Resolve<OffersSystem>().Offers.Values.Single(offer => offer.VisualType == visualType);

    static async Task Buy(Player player, string button)
    {
        await player.Press(button);
        await player.WaitFor(Rewards);
        await BackToShop(player);
    }

    /// <summary>
    /// Closes rewards until the shop is open again. Waits each time until the gains are counted, since essence may unlock the next hero,
    /// which is shown as a further reward.
    /// </summary>
    static async Task BackToShop(Player player)
    {
        for (var tries = 0; tries < 10 && player.Screen != Shop; tries++)
        {
            await player.Back();
            await player.Wait(8);
        }

        await player.WaitFor(Shop);
    }
}
