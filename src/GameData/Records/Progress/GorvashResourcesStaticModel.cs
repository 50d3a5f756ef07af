using Gorvash.Economy;

namespace Gorvash.GameData;

/// A currency; `conversions` is the text of a JSON object from target currency to multiplier.
public sealed class GorvashResourcesStaticModel : ResourceStaticModel
{
    public string? conversions;
}
