using Autofac;
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.Robot;

/// <summary>
/// Gets skins in every possible way. Then two players meet in a match, and each must see the other's skin, level and skills.
/// </summary>
sealed class SkinsJourney() : Journey("skins")
{
    const string Skins = "SkinSelectionMenu", Confirmation = "ConfirmSkinOfferMenu", Rewards = "RewardOpeningMenu";
    const string Cards = "SKIN_DIZ_CARDS", Sunflower = "SKIN_DIZ_SUNFLOWER";

    public override int Clients => 2;

    public override async Task Walk(Player[] players)
    {
        var (buyer, winner) = (players[0], players[1]);
        await players.Together(player => player == buyer ? BuyForTheHeroInTheLobby(player) : WinOnTheTrophyRoad(player));
        await WinInTheSeason(winner);
        await WalkTheHeroRoad(buyer);
        await BuyOnOffer(buyer, players);

        await players.Together(async player =>
        {
            await player.Press("Play");
            await player.Until(() => Worn(player).IsSupersetOf([Cards, Sunflower]), "both skins in the arena", seconds: 60);
            player.Expect(HasTheGrownHero(player), "the buyer's level and skill in the arena");
        });
    }

    static async Task BuyForTheHeroInTheLobby(Player player)
    {
        await player.Press("Skins");

        // On some dates, the skin is on offer at another price.
        var gems = Gems(player) - (Sources(player).IsInSomeOfferAlone(Cards)?.Cost ?? 60);
        await Buy(player, Cards);
        player.Expect(Gems(player) == gems, "to have paid what the label said");

        await Wear(player, Cards);
        await Grow(player);
        await player.KillAndRestart();
        await player.GoToLobby();
    }

    static async Task Grow(Player player)
    {
        await player.GoToLobby();
        foreach (var button in new[] { "Heroes", "HERO_DIZ_CARD", "Improve" }) await player.Press(button);
        await player.WaitFor("TechniqueDetailsMenu");
        foreach (var button in new[] { "Improve", "SkillTree", "NODE_DIZ_EDGE", "Buy" }) await player.Press(button);
        await player.Wait(1);
    }

    static async Task WinOnTheTrophyRoad(Player player)
    {
        await player.ComeBackWith((_, account) =>
        {
            account.Account.HighestElo = 175;
            foreach (var reward in account.Data.EloRewards.Values) reward.Claimed = reward.Id != "ELO_SKIN_1";
        });
        await player.Press("Skins");
        await player.Press(Sunflower);
        await player.WaitFor("EloRewardsMenu");
        await player.Back();
        await player.WaitFor(Skins);
        await player.Press(Sunflower);
        await player.WaitFor("EloRewardsMenu");
        await player.Press("Claim");
        await player.WaitFor(Rewards);
        await player.GoToLobby();

        await player.Press("Skins");
        await Wear(player, Sunflower);
        await player.GoToLobby();
    }

    /// <summary>Wins the skin of the running season. In every season, it is the premium reward of level 10.</summary>
    static async Task WinInTheSeason(Player player)
    {
        var season = player.Machine.Client.Resolve<SeasonPassEventsSystem>().CurrentActiveSeasonPass!;
        var reward = season.Rewards.Values.Single(reward => reward.Prizes().First().Type == Prize.SkinType);
        var skin = player.Machine.Client.Resolve<SkinSystem>().FindSkinById(reward.Prizes().First().Id)!;
        await player.ComeBackWith((_, account) =>
        {
            account.Data.Heroes[skin.CharacterId!].Unlocked = true;
            account.Account.Resources["gorvash_points"] = reward.points;
        });

        await player.Press("Heroes");
        await player.Press(skin.CharacterId + "_CARD");
        await player.Press("Skins");
        await player.Press(skin.Id);
        await player.WaitFor("SeasonPassMenu");
        await player.Wait(1);
        await player.Press("Level10/Premium/Reward");
        await player.See("at level 10");
        player.Expect(!player.CanPress("Buy"), "no price on a prize");
        await player.Back();

        await player.Press("Activate");
        await player.Press("Buy");
        await player.WaitFor("PremiumPassPurchasedMenu");
        await player.GoToLobby();
        await player.Press("SeasonPass");
        await player.Press("Level10/Premium/Reward");
        await player.WaitFor(Rewards);
        player.Expect(Owns(player, skin.Id), "the season's skin");
        await player.GoToLobby();
    }

    static async Task WalkTheHeroRoad(Player player)
    {
        await player.Press("Heroes");
        await player.Press("HERO_RIDADEZ_CARD");
        await player.Press("Skins");
        await player.Press("SKIN_RIDADEZ_THUNDER");
        await player.See("Unlock Ridadez first");
        await player.GoToLobby();

        // Quests are dealt by the date, so on some days the hero has none.
        await player.Press("Heroes");
        await player.Press("QuestsFirst");
        await player.Press("HERO_DIZ_CARD");
        await player.Until(() => player.CanPress("Skins"), "the hero's page");
        if (player.CanPress("Quests"))
        {
            await player.Press("Quests");
            await player.WaitFor("SeasonPassMenu");
        }

        await player.GoToLobby();
        await player.Press("HeroRoad");
        await player.Press("ComingSoon");
        await player.See("waiting for its light");
        await player.Back();
        await player.Press("HERO_ZUVOD_SLOT");
        await player.Press("Arsenal");
        await player.WaitFor("TechniqueDetailsMenu");
        await player.Back();
        await player.Press("Unlock");
        await player.Press("Pay");
        await player.WaitFor(Rewards);
        await player.GoToLobby();
    }

    /// <summary>
    /// Looks at a skin on offer until the offer ends. The page must then show the skin's normal price. Buys the next skin on offer.
    /// </summary>
    static async Task BuyOnOffer(Player player, Player[] all)
    {
        await OpenOffer();
        player.Machine.World.Clock.Skip(TimeSpan.FromSeconds(Offers().TimeLeft(SkinOffer()!) + 1));
        await player.Until(() => !player.Machine.Shows("-25%"), "the discount to go");
        player.Expect(player.CanPress("Buy"), "the skin to be for sale still");

        await all.ComeBackAfter(TimeSpan.FromDays(1));
        var (offer, gems) = (await OpenOffer(), Gems(player));
        await player.Press("Buy");
        await player.WaitFor(Rewards);
        player.Expect(Owns(player, offer.SkinPrizes.Keys.Single()) && Gems(player) == gems - offer.Cost, "the skin, at the offer's price");
        await player.GoToLobby();

        OffersSystem Offers() => player.Machine.Client.Resolve<OffersSystem>();

        OfferDynamicModel? SkinOffer() =>
            Offers().Offers.Values.FirstOrDefault(offer => offer is { VisualType: OfferVisualTypes.Skin, Purchased: false });

        async Task<OfferDynamicModel> OpenOffer()
        {
            for (var days = 0; days < 4 && SkinOffer() is null; days++) await all.ComeBackAfter(TimeSpan.FromDays(1));
            var offer = SkinOffer() ?? throw player.Failure("is offered no skin");
            await player.Press("Shop");
            await player.Press(offer.Id);
            await player.WaitFor(Confirmation);
            await player.See("-25%");
            return offer;
        }
    }

    static async Task Buy(Player player, string skinId)
    {
        await player.Press(skinId);
        await player.Press("Buy");
        await player.WaitFor(Rewards);
        await player.Wait(3);
        await player.Back();
        await player.WaitFor(Skins);
    }

    static async Task Wear(Player player, string skinId)
    {
        await player.Press(skinId);
        await player.Wait(1);
        await player.WaitFor(Skins);
        player.Expect(player.Machine.Client.Resolve<CharacterSelectedService>().GetCharacterSelected().Loadout.SkinId == skinId, skinId);
    }

    /// <summary>Returns the ids of the skins in this player's arena. The parent node of a hero's toy is named after its skin.</summary>
    static HashSet<string> Worn(Player player) =>
        [.. player.Machine.Tree.Running<HeroPuppet>().Where(toy => toy.LooksUp).Select(toy => toy.Node.Parent!.Name)];

    /// <summary>
    /// Whether the buyer's hero, with its level and skill, is in the match as this player's machine runs it. A bot can't be mistaken for
    /// it, since no bot has only one of the first two skills.
    /// </summary>
    static bool HasTheGrownHero(Player player)
    {
        var frame = player.Machine.Client.Resolve<SimulationRunner>().Game.Predicted;
        foreach (var hero in frame.With<PlayerLink>())
        {
            var data = frame.FindDynamic<CharacterData>(frame.Get<Character>(hero).DataId);
            if (data is { Level: 2, SkillTreeIds: [var skill] } && $"{data.SkinId} {skill}" == $"{Cards} TALENT_EDGE") return true;
        }

        return false;
    }

    static SkinObtainableService Sources(Player player) => player.Machine.Client.Resolve<SkinObtainableService>();

    static bool Owns(Player player, string skinId) => player.Machine.Client.Resolve<SkinSystem>().IsUnlocked(skinId);

    static int Gems(Player player) => player.User.Resources["gems"].Value;
}
