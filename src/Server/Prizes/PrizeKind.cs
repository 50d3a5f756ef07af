namespace Gorvash.Server;

/// <summary>Gives one type of prize to players. Every class that derives from this is found by reflection.</summary>
abstract class PrizeKind(string type, GachaType reportedAs)
{
    /// <summary>As the game data writes it.</summary>
    public string Type => type;

    public GachaType ReportedAs => reportedAs;

    public abstract void Give(Call call, Player player, Prize prize);

    protected static T RecordOf<T>(Prize prize, Dictionary<string, T> records) => records.GetValueOrDefault(prize.Id)
        ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, $"the game data promises the {prize.Type} {prize.Id}, and has none");
}

/// <summary>Essence only buys the heroes of the road. Whoever has them all gets its worth in money, as the reward screen shows.</summary>
sealed class ResourcePrize() : PrizeKind(Prize.ResourceType, GachaType.RESOURCES)
{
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
        game.heroRoads.Find(GameHeroRoadStaticModel.DefaultId)?.characters.All(player.Data.HasHero) == true;
}

sealed class HeroPrize() : PrizeKind(Prize.HeroType, GachaType.CHARACTERS)
{
    public override void Give(Call call, Player player, Prize prize) => RecordOf(prize, player.Data.Heroes).Unlocked = true;
}

sealed class SkinPrize() : PrizeKind(Prize.SkinType, GachaType.SKINS)
{
    public override void Give(Call call, Player player, Prize prize) => RecordOf(prize, player.Data.Skins).IsUnlocked = true;
}

/// <summary>The announcement of a feature. It gives the player nothing: only the reward that holds it is marked as claimed.</summary>
sealed class FeaturePrize() : PrizeKind(Prize.FeatureType, GachaType.NONE)
{
    public override void Give(Call call, Player player, Prize prize) { }
}
