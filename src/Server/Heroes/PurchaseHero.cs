using static Gorvash.Economy.GameErrorCodes;
using static Gorvash.Economy.HeroRoadsErrorCodes;

namespace Gorvash.Server;

/// <summary>
/// Unlocks a hero of a hero road. The first locked hero of the road is sold for its own currency, with gems for what is missing. Heroes
/// further on are sold for gems alone.
/// </summary>
sealed class PurchaseHero() : PlayerCommand(Wire.PurchaseHero.Path)
{
    public override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        var id = call.Parameters.Text(Wire.PurchaseHero.Hero);
        var road = game.heroRoads.Find(call.Parameters.Text(Wire.PurchaseHero.Road));
        if (road is null || game.gorvashCharacters.Find(id) is not { resource: { } currency } hero)
            throw new Refusal(StaticIdNotFound, "there is no such road, or no such hero for sale");

        if (player.Data.HasHero(id)) throw new Refusal(HOLLOWKIN_ALREADY_UNLOCKED, "the player has that hero");
        if (!road.characters.Contains(id)) throw new Refusal(HOLLOWKIN_DOES_NOT_BELONG_TO_HERO_ROAD, "that hero is not on that road");

        var next = road.characters.First(heroId => !player.Data.HasHero(heroId));
        if (id == next) call.PayOrExchange(player, currency, hero.resourceAmount, NotEnoughResources);
        else call.PayInGems(player, currency, hero.resourceAmount, NotEnoughResources);

        call.Grant(player, Prize.Hero(id));
    }
}
