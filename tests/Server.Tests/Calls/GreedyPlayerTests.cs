using Gorvash.Economy;
using Gorvash.GameData;
using Microsoft.Extensions.Logging.Abstractions;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

/// <summary>
/// A player tries to get everything that the game's own content offers, several times and in random order. After each call, the test checks
/// that the player's currencies have changed as they should.
/// </summary>
public sealed class GreedyPlayerTests : ServerTest
{
    /// <summary>`Gives` is by currency, and negative for a price. Where gems may make up for a price, it is null.</summary>
    sealed record Wish(string Path, object Parameters, Func<Player, bool> IsDue, Dictionary<string, int>? Gives)
    {
        public int MostTimes { get; init; } = 1;
    }

    static readonly GameDataDocument Document = GameDataDocument.Assemble();
    static readonly GorvashGameStaticModel Model = GameContent.Load(Document).Model;

    [Theory]
    [InlineData(1, 600)]
    [InlineData(2, 100_000)]
    public async Task Nothing_is_had_twice_for_less_too_early_or_for_somebody_else(int seed, int wealth)
    {
        await Restart(Options with { Document = Document, Log = NullLogger.Instance });
        var (client, bystander) = (await NewPlayer(), await NewPlayer());
        var untouched = await Visit(bystander.PlayerId, RecordsOf);
        var wishes = await Visit(client.PlayerId, player => WishesOf(Endowed(player, wealth)).ToArray());
        Wish[] all = [.. wishes, .. wishes, .. wishes];
        new Random(seed).Shuffle(all);

        List<Wish> granted = [];
        foreach (var wish in all)
        {
            var (isDue, before) = await Visit(client.PlayerId, player => (wish.IsDue(player), player.Account.Resources));
            var parameters = JObject.FromObject(wish.Parameters);
            parameters["id_user"] = bystander.PlayerId;
            var reply = await client.Call(wish.Path.TrimStart('/'), parameters);
            var change = ChangeOf(before, await Visit(client.PlayerId, player => player.Account.Resources));
            var what = $"{wish.Path} {wish.Parameters}";

            if ((int)reply["result"]! != ErrorCodes.ResultOK)
            {
                Assert.True((int)reply["result"]! == ErrorCodes.ResultCallError && change.Count == 0, $"{what} has failed badly.");
                continue;
            }

            granted.Add(wish);
            Assert.True(isDue, $"{what} came too early.");
            Assert.True(granted.Count(wish.Equals) <= wish.MostTimes, $"{what} came twice.");
            if (wish.Gives is null) Assert.True(change.Count > 0 && change.Values.Max() < 0, $"{what} was free.");
            else Assert.Equal(wish.Gives.Where(part => part.Value != 0).ToDictionary(), change);
        }

        Assert.Equal(untouched, await Visit(bystander.PlayerId, RecordsOf));
        if (wealth > 10_000) Assert.Equal(wishes.Select(wish => wish.Path).ToHashSet(), granted.Select(wish => wish.Path).ToHashSet());
    }

    /// <summary>
    /// Gives the player currencies, and half of the points of every reward track. The wishes leave out the hero road's last hero, since
    /// owning all heroes would turn essence into coins.
    /// </summary>
    static Player Endowed(Player player, int wealth)
    {
        foreach (var currency in (string[])["gems", "money", "power_tokens", "essence"]) player.Account.Resources[currency] = wealth;
        player.Account.HighestElo = Model.eloRewards.Values.Max(reward => reward.threshold) / 2;
        player.Account.Resources[PlayerSeason.PointsId] = Model.seasonPassRewards.Values.Max(reward => reward.points) / 2;
        foreach (var reward in Model.codexRewards.Values.Take(5)) player.Data.Statistics[reward.statistic!].IntValue = 1;
        return player;
    }

    static IEnumerable<Wish> WishesOf(Player owner)
    {
        var season = Model.seasonPass[owner.Data.SeasonPass.Id];
        var heroes = Model.gorvashCharacters.Values.Where(hero => hero.Id != Model.heroRoads["road_0"].characters[^1]).Take(3).ToList();
        yield return new(Wire.UnlockPremium.Path, new { }, _ => true, Sum([], season.premiumCost));

        foreach (var reward in new SeasonPassRewardsSubController(season, Model).Values)
        {
            bool IsDue(Player player) => !reward.IsFinalReward
                && player.Account.Resources[PlayerSeason.PointsId] >= reward.points
                && (!reward.IsPremium || player.Data.SeasonPass.IsPremiumPassUnlocked);
            yield return new(Wire.ClaimSeasonReward.Path, new { reward.id }, IsDue, Sum(reward.Prizes()));
        }

        foreach (var reward in Model.eloRewards.Values)
        {
            bool IsDue(Player player) => player.Account.HighestElo >= reward.threshold;
            yield return new(Wire.ClaimReward.EloPath, new { reward.id }, IsDue, Sum(reward.Prizes()));
        }

        foreach (var (index, reward) in Model.codexRewards.Values.Take(10).Index())
            yield return new(Wire.ClaimReward.CodexPath, new { reward.id }, _ => index < 5, Sum(reward.Prizes()));

        foreach (var pack in Model.inApps.Values)
            yield return new(Wire.TakeGemPack.Path, new { inApp = pack.id }, _ => true, Sum([], -pack.amount1));

        foreach (var offer in owner.Data.Offers.Values)
        {
            bool IsDue(Player player) =>
                !offer.CharacterPrizes.Keys.Any(id => Owns(player, id)) && !offer.SkinPrizes.Keys.Any(id => OwnsSkin(player, id));
            yield return new(Wire.PurchaseOffer.Path, new { id = offer.Id }, IsDue, Sum(offer.GetPrizes(), offer.Cost));
        }

        foreach (var wish in heroes.SelectMany(WishesFor)) yield return wish;
    }

    static IEnumerable<Wish> WishesFor(GameGorvashCharacterStaticModel hero)
    {
        yield return new(Wire.PurchaseHero.Path, new { heroRoad = "road_0", hollowkin = hero.Id }, player => !Owns(player, hero.Id), null);

        foreach (var path in (string[])[Wire.LevelUp.Path, Wire.LevelUp.BuyPath])
            yield return new(path, new { staticId = hero.tokenEntityId }, player => Owns(player, hero.Id), null) { MostTimes = 3 };

        foreach (var node in Model.skillTrees[hero.skillTreeId!].skillNodes!.Select(id => Model.skillNodes[id]))
        {
            bool IsDue(Player player) => Owns(player, hero.Id)
                && player.LevelOf(hero) >= node.characterLevel
                && (!node.HasParentNode || player.Data.SkillNodes[node.parentNode!].Unlocked);
            yield return new(Wire.UnlockNode.Path, new { node.id }, IsDue, null);
        }

        foreach (var skin in hero.skins!.Select(id => Model.skins[id]))
        {
            bool IsDue(Player player) => Owns(player, hero.Id) && skin.Cost > 0 && !OwnsSkin(player, skin.Id);
            yield return new(Wire.UnlockSkin.Path, new { staticId = skin.Id }, IsDue, Sum([], skin.Cost));
        }
    }

    static bool Owns(Player player, string heroId) => player.Data.Heroes[heroId].Unlocked;

    static bool OwnsSkin(Player player, string skinId) => player.Data.Skins[skinId].IsUnlocked;

    static Dictionary<string, int> Sum(IEnumerable<Prize> prizes, int gemsPaid = 0) => prizes
        .Where(prize => prize.Type == Prize.ResourceType)
        .Append(Prize.Resource("gems", -gemsPaid))
        .AggregateBy(prize => prize.Id, 0, (sum, prize) => sum + prize.Amount)
        .ToDictionary();

    static Dictionary<string, int> ChangeOf(Dictionary<string, int> before, Dictionary<string, int> after) =>
        after.Where(held => held.Value != before[held.Key]).ToDictionary(held => held.Key, held => held.Value - before[held.Key]);

    static string RecordsOf(Player player) => Json.Write(player.Account) + string.Concat(player.Data.Names.Select(player.Data.TextOf));

    Task<T> Visit<T>(string playerId, Func<Player, T> work) => Server.Dispatcher.Visit(playerId, (_, player) => work(player));
}
