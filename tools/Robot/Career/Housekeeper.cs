using Autofac;
using Gorvash.Client;
using Gorvash.GameData;
using Gorvash.Menus;

namespace Gorvash.Robot;

/// <summary>
/// Claims all that is due and spends it as a sensible player would, through the services that the screens use.
/// Essence goes to the next hero, coins and tokens to the heroes that are played, and gems to the pass and then to skins.
/// </summary>
sealed class Housekeeper(Player player)
{
    public IEnumerable<GorvashCharacterController> Heroes =>
        Get<GorvashCharacterSystem>().GetCharacters().Where(hero => hero.Model.IsUnlocked);

    /// <summary>The hero that is played most. That is always the player's first one.</summary>
    public GorvashCharacterController Favourite => Heroes.First();

    public GorvashCharacterController Newest => Heroes.MaxBy(hero => hero.Model.StaticModel.ResourceAmount)!;

    public SeasonPassEventController Season => Get<SeasonPassEventsSystem>().CurrentActiveSeasonPass!;

    /// <summary>
    /// Everything lasting that the player has, such as heroes, levels and skins, as texts. What a day has added to it is noted in the
    /// diary.
    /// </summary>
    public IEnumerable<string> Possessions =>
    [
        .. Heroes.Select(hero => hero.Id),
        .. from hero in Heroes from level in Enumerable.Range(2, hero.Level - 1) select $"{hero.Id} level {level}",
        .. from hero in Heroes from node in hero.SkillTree.Nodes where node.IsUnlocked select node.Id,
        .. from skin in Game.skins.Values where skin.Id != DefaultSkinOf(skin) && Get<SkinSystem>().IsUnlocked(skin.Id) select skin.Id,
        .. Season.IsPremiumPassUnlocked ? [$"the pass of {Season.Id}"] : Array.Empty<string>(),
    ];

    GorvashGameStaticModel Game => Get<GorvashGameStaticModel>();

    public async Task ClaimAndSpend()
    {
        const int MostDeeds = 200;

        for (var done = 0; Claims().Concat(Purchases()).FirstOrDefault() is { } deed; done++)
        {
            player.Expect(done < MostDeeds, "an end of claiming and buying");
            deed();
            await player.Wait(.1f);
            await player.Until(() => !player.Machine.HasCallsUnderway, "the server's answer");
        }
    }

    IEnumerable<Action> Claims()
    {
        var (road, codex, offers, packs) = (Get<EloRewardsSystem>(), Get<CodexRewardsSystem>(), Get<OffersSystem>(), Get<GemPackSystem>());

        foreach (var reward in road.GetEloRewards().Where(road.CanBeClaimed)) yield return () => road.ClaimReward(reward, () => { });
        foreach (var reward in Game.codexRewards.Values.Where(codex.CanBeClaimed)) yield return () => codex.ClaimReward(reward, () => { });
        foreach (var reward in Season.Rewards.Values.Where(Season.CanClaimReward))
            yield return () => Get<SeasonPassRemoteService>().ClaimReward(reward.id);
        foreach (var gift in offers.Offers.Values.Where(offer => offer.Cost == 0 && offers.CanBePurchased(offer)))
            yield return () => offers.Purchase(gift.Id);
        foreach (var pack in Game.inApps.Values.Where(pack => packs.TimeToWait(pack) == 0)) yield return () => packs.Take(pack, () => { });
    }

    IEnumerable<Action> Purchases()
    {
        var (purse, road, skins) = (Get<PlayerResourcesService>(), Get<HeroRoadsSystem>(), Get<SkinSystem>());

        if (road.GetCharacterInProgress() is { } next && road.GetPurchasePrices(next) is { Gems: 0 })
            yield return () => Get<HeroPurchaseService>().Purchase(next);

        foreach (var hero in new[] { Favourite, Newest }.OrderBy(hero => hero.Level))
        {
            if (Get<CharacterUseCases>().IsUpgradeable(hero))
                yield return () => Get<TokenEntitySystem>().LevelUp(hero.TokenId);

            var open = hero.SkillTree.Nodes.Where(node => !node.IsUnlocked && hero.SkillTree.CanUnlockNode(node.Id));
            foreach (var node in open.Where(node => purse.CanAfford("money", node.StaticModel.Price)))
                yield return () => hero.SkillTree.UnlockNode(node.Id);
        }

        if (!Season.IsPremiumPassUnlocked)
        {
            if (purse.CanAfford("gems", Season.StaticModel.premiumCost)) yield return Get<SeasonPassRemoteService>().AsyncUnlockPremium;
            yield break;
        }

        var forSale = Heroes.SelectMany(hero => skins.FindSkinsByCharacterId(hero.Id)).Where(skin => skin.Cost > 0);
        foreach (var skin in forSale.Where(skin => !skins.IsUnlocked(skin.Id) && purse.CanAfford("gems", skin.Cost)))
            yield return () => skins.TryBuySkin(skin.Id);
    }

    string? DefaultSkinOf(GameSkinsStaticModel skin) => Game.GetGorvashCharacter(skin.CharacterId)?.defaultSkin;

    /// <summary>Resolves a service from the scene's scope. In the lobby, that also has the services that belong to the screens.</summary>
    T Get<T>() where T : notnull => player.Machine.Tree.ActiveScene.Scope.Resolve<T>();
}
