using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

sealed class PremiumPrices(GorvashGameStaticModel game) : IPremiumPrices
{
    public int GetPremiumForResource(string resource, int amount) => ResourcesWarehouse.PriceOf(game.resources.Find(resource), amount);
}
