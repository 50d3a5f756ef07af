namespace Gorvash.Economy;

public interface IPremiumPrices
{
    /// How much of the premium currency buys this amount of a resource.
    int GetPremiumForResource(string resource, int amount);
}
