using Autofac;
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>
/// Unlocks one hero for essence and one for gems. One of them gains a level and two skills, and is selected. All of that must still be so
/// after a restart.
/// </summary>
sealed class HeroesJourney() : SoloJourney("heroes")
{
    protected override async Task Walk(Player player)
    {
        await ComeBackWith(player, "essence", 400);
        await player.Press("HeroRoad");
        await player.Press("HERO_ZODO_SLOT");
        await player.Press("Unlock");
        await player.WaitFor("RewardOpeningMenu");
        await player.GoToLobby();
        await player.See("Next: Dovedu");

        await player.Press("Heroes");
        await player.Press("Sort");
        await player.See("League");
        await player.Press("HERO_VOZI_CARD");
        await player.Press("Unlock");
        await player.Press("Pay");
        await player.WaitFor("RewardOpeningMenu");
        await player.GoToLobby();

        await player.Press("Heroes");
        await player.See("3/9");
        await player.Press("HERO_ZODO_CARD");

        await player.Press("Improve");
        await player.WaitFor("TechniqueDetailsMenu");
        await player.Press("Improve");
        await player.WaitFor("HeroInfoMenu");

        await player.Press("SkillTree");
        await player.Press("NODE_ZODO_SCARF");
        await player.See("Needs the skill above");

        // A press that follows at once is taken for the second one of a double click.
        await player.Wait(.5f);
        await player.Press("BesideSkill");
        foreach (var node in new[] { "NODE_ZODO_EDGE", "NODE_ZODO_TEMPO" })
        {
            await player.Press(node);
            await player.Press("Buy");
        }

        await player.Until(() => Zodo(player).Loadout.SkillIds.Count() == 2, "the second skill");
        await player.WaitFor("SkillsMenu");
        await player.Back();
        await player.Press("Select");
        await player.WaitFor(Screens.Lobby);

        await player.KillAndRestart();
        await player.GoToLobby();
        var hero = player.Machine.Client.Resolve<CharacterSelectedService>().GetCharacterSelected();
        player.Expect(hero is { Id: "HERO_ZODO", Level: 2 }, "Zodo to be chosen, and at level 2");
        player.Expect(hero.Loadout.SkillIds.SequenceEqual(["TALENT_EDGE", "TALENT_TEMPO"]), "the hero to take both skills into a match");

        await ImproveWithoutMoney(player);
        await LookAtAnotherHeroOnTheWayToCoins(player);
    }

    /// <summary>Gains the next level without any coins. The player must be able to pay gems instead.</summary>
    static async Task ImproveWithoutMoney(Player player)
    {
        await ComeBackWith(player, "money", 0);
        var gems = player.User.Resources["gems"].Value;
        var coins = Zodo(player).GetResourceAmountRequiredForLevel("money", Zodo(player).Level);
        var price = player.Machine.Client.Resolve<PlayerResourcesService>().ConvertToPremiumResource("money", coins);

        await AskForALevel(player);
        await player.WaitFor("HeroInfoMenu");
        var gemsLeft = player.User.Resources["gems"].Value;
        player.Expect(price > 0 && Zodo(player).Level == 3 && gemsLeft == gems - price, $"a level for {price} gems");
    }

    /// <summary>
    /// Asks for a level without coins or gems, which must lead to the shop. There, the arsenal of a hero on offer must open, although it
    /// uses the same screen on which the level was asked for.
    /// </summary>
    static async Task LookAtAnotherHeroOnTheWayToCoins(Player player)
    {
        // A week later, another hero is on offer. The player may have the earlier one by now.
        player.Machine.World.Clock.Skip(TimeSpan.FromDays(7));
        await ComeBackWith(player, "gems", 0);
        await AskForALevel(player);
        await player.WaitFor("ShopMenu");

        var offers = player.Machine.Client.Resolve<OffersSystem>().Offers.Values;
        await player.Press(offers.Single(offer => offer.VisualType == OfferVisualTypes.Hero).Id);
        await player.Press("Arsenal");
        await player.WaitFor("TechniqueDetailsMenu");
        await player.GoToLobby();
    }

    static Task ComeBackWith(Player player, string currency, int amount) =>
        player.ComeBackWith((_, account) => account.Account.Resources[currency] = amount);

    /// <summary>Asks for the hero's next level, and agrees to pay gems for missing coins.</summary>
    static async Task AskForALevel(Player player)
    {
        await player.Press("Heroes");
        await player.Press("HERO_ZODO_CARD");
        await player.Press("Improve");
        await player.WaitFor("TechniqueDetailsMenu");
        await player.Press("Improve");
        await player.Press("Pay");
    }

    static GorvashCharacterController Zodo(Player player) =>
        player.Machine.Client.Resolve<GorvashCharacterSystem>().FindCharacterById("HERO_ZODO")!;
}
