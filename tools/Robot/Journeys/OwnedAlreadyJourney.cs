using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>
/// The game must not offer what the player already has: neither a hero that joins while its page or the shop is open, nor the skin of a
/// season that is repeated.
/// </summary>
sealed class OwnedAlreadyJourney() : SoloJourney("owned-already")
{
    protected override async Task Walk(Player player)
    {
        await GetTheNextHeroWhileLookingAtIt(player);
        await GetTheHeroOnOffer(player);
        await ClaimTheSeasonsSkinAgain(player);
    }

    /// <summary>
    /// Unlocks the next hero while its page is open. In the game, that happens if the page is opened before the last gained essence has
    /// arrived.
    /// </summary>
    static async Task GetTheNextHeroWhileLookingAtIt(Player player)
    {
        var road = player.Machine.Client.Resolve<HeroRoadsSystem>();
        var next = road.GetCharacterInProgress()!;
        await player.Press("HeroRoad");
        await player.Press($"{next}_SLOT");
        await player.Until(() => player.CanPress("Unlock"), "the next hero's screen");

        road.PurchaseCharacter(next);
        await player.Wait(2);
        player.Expect(player.Screen == "HeroRoadMenu" && !player.CanPress($"{next}_SLOT"), "the hero to be for sale no more");
        await player.GoToLobby();
    }

    /// <summary>
    /// Unlocks the hero on offer while the shop is open. In the game, that happens if the player buys the essence that was missing for the
    /// hero.
    /// </summary>
    static async Task GetTheHeroOnOffer(Player player)
    {
        var offer = player.Machine.Client.Resolve<OffersSystem>().Offers.Values.Single(offer => offer.VisualType == OfferVisualTypes.Hero);
        await player.Press("Shop");
        await player.Until(() => player.CanPress(offer.Id), "the hero's offer");

        player.Machine.Client.Resolve<HeroRoadsSystem>().PurchaseCharacter(offer.CharacterPrizes.Keys.Single());
        await player.Wait(2);
        player.Expect(player.Screen == "ShopMenu" && !player.CanPress(offer.Id), "the offer to have left the shop");
    }

    static async Task ClaimTheSeasonsSkinAgain(Player player)
    {
        var season = player.Machine.Client.Resolve<SeasonPassEventsSystem>().CurrentActiveSeasonPass!;
        var reward = season.Rewards.Values.Single(reward => reward.Prizes().First().Type == Prize.SkinType);
        var skin = reward.Prizes().First().Id;
        var name = player.Machine.Client.Resolve<Texts>().Get($"{skin}_NAME");
        player.Machine.World.Backstage.Visit(player.User.Id, (_, account) =>
        {
            account.Data.Skins[skin].IsUnlocked = true;
            account.Data.SeasonPass.IsPremiumPassUnlocked = true;
            return account.Account.Resources["gorvash_points"] = reward.points;
        });
        await player.KillAndRestart();
        await player.GoToLobby();

        var essence = player.User.Resources["essence"].Value;
        await player.Press("SeasonPass");
        await player.Press($"Level{reward.index}/Premium/Reward");
        await player.WaitFor("RewardOpeningMenu");
        await player.Wait(2);
        player.Expect(!player.Machine.Shows(name) && player.User.Resources["essence"].Value > essence, "essence, and no word of the skin");
    }
}
