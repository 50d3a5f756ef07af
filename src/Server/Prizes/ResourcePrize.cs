namespace Gorvash.Server;

/// Essence only buys the heroes of the road. Whoever has them all gets its worth in money, as the reward screen shows.
sealed class ResourcePrize() : PrizeKind(Prize.ResourceType, GachaType.RESOURCES)
{
    const string HeroRoad = "road_0";

    static readonly string Essence = eResource.ESSENCE.ToStaticId(), Money = eResource.MONEY.ToStaticId();

    public override void Give(Call call, Player player, Prize prize)
    {
        var game = call.Content.Model;
        if (prize.Id == Essence && HasCompletedRoad(player, game) && game.resources.Find(Essence)?.ConversionTo(Money) is { } rate)
            player.Account.Receive(Money, checked(prize.Amount * rate));
        else
            player.Account.Receive(prize.Id, prize.Amount);
    }

    static bool HasCompletedRoad(Player player, GorvashGameStaticModel game) =>
        game.heroRoads.Find(HeroRoad)?.characters.All(id => player.Data.Heroes.GetValueOrDefault(id) is { Unlocked: true }) == true;
}
