using Gorvash.Economy;

namespace Gorvash.GameData;

/// <summary>An offer that comes back at regular intervals. The server makes each player's own record from it.</summary>
public sealed class GameOfferStaticModel
{
    public string id = "";
    public string? visual_type;
    public int every_days = 1;
    public int first_day;
    public int lasts_days = 1;
    public string[]? resources;
    public int[]? amounts;

    /// <summary>The price of the resources in gems, before the discount.</summary>
    public int full_price;

    /// <summary>The discount in percent.</summary>
    public int discount;

    /// <summary>Returns the day on which the current run of the offer began, or null if it isn't on. Days count from 1970.</summary>
    public int? StartOfRunOn(int day)
    {
        var daysIn = (day - first_day) % Math.Max(1, every_days);
        return daysIn < lasts_days ? day - daysIn : null;
    }
}

/// <summary>A store pack of up to three resources; a resource "-" marks an unused place.</summary>
public sealed class InAppStaticModel
{
    /// <summary>The type of the packs that the shop shows.</summary>
    public const string ShopType = "GEMS";

    public string id = "";
    public string? code;
    public string? sku;
    public int pseudoprice;
    public string? resource1;
    public int amount1;
    public string? resource2 = "-";
    public int amount2;
    public string? resource3 = "-";
    public int amount3;
    public string? gacha;
    public string? event_name;
    public bool show_in_shop;
    public string[]? fill_warehouses;
    public string? type;
    public string? icon;
    public string? promotion_label;

    /// <summary>The pack costs nothing. It comes back this many midnights after a player has taken it.</summary>
    public int every_days;

    /// <summary>Returns the first of the pack's resources as a prize.</summary>
    public Prize ToPrize() => Prize.Resource(resource1 ?? "", amount1);

    public int GetResourcesCount() => resource3 != "-" ? 3 : resource2 != "-" ? 2 : resource1 != "-" ? 1 : 0;

    public string? GetResourceType(int index) => index switch { 0 => resource1, 1 => resource2, 2 => resource3, _ => null };

    public int GetResourceAmount(int index) => index switch { 0 => amount1, 1 => amount2, 2 => amount3, _ => 0 };

    public bool IsWarehouseFilled(string resource) => fill_warehouses?.Contains(resource) ?? false;
}

/// <summary>A pack that costs `amount` of `resource` and gives `amount_result` of `result_resource`.</summary>
public class InGameStaticModel
{
    public string id = "";
    public string? code;
    public string? resource;
    public int amount;
    public string? result_resource;
    public int amount_result;
    public string? gacha;
    public string? event_name;

    public Prize ToPrize() => Prize.Resource(result_resource ?? "", amount_result);
}

/// <summary>A pack of the shop; `promotion_label` is the text key of a label shown on it, if any.</summary>
public sealed class GorvashInGameStaticModel : InGameStaticModel
{
    /// <summary>The type of the packs that the shop shows.</summary>
    public const string ShopType = "MONEY";

    public string? type;
    public string? icon;
    public string? promotion_label;
}
