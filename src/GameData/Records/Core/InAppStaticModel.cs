using Gorvash.Economy;

namespace Gorvash.GameData;

/// A store pack of up to three resources; a resource "-" marks an unused place.
public sealed class InAppStaticModel
{
    public string id = "";
    public string? code;
    public string? sku;
    public int pseudoprice;
    public string? resource1;
    public int amount1;
    public string? resource2;
    public int amount2;
    public string? resource3;
    public int amount3;
    public string? gacha;
    public string? event_name;
    public bool show_in_shop;
    public string[]? fill_warehouses;
    public string? type;
    public string? icon;
    public string? promotion_label;

    /// It costs nothing, and comes back after so many midnights.
    public int every_days;

    /// Of the first of its resources.
    public Prize ToPrize() => Prize.Resource(resource1 ?? "", amount1);

    public int GetResourcesCount() => resource3 != "-" ? 3 : resource2 != "-" ? 2 : resource1 != "-" ? 1 : 0;

    public string? GetResourceType(int index) => index switch { 0 => resource1, 1 => resource2, 2 => resource3, _ => null };

    public int GetResourceAmount(int index) => index switch { 0 => amount1, 1 => amount2, 2 => amount3, _ => 0 };

    public bool IsWarehouseFilled(string resource) => fill_warehouses?.Contains(resource) ?? false;
}
