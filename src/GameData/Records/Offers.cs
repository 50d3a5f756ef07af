namespace Gorvash.GameData;

/// An offer that comes round again and again. The server makes each player's own record from it.
public sealed class GameOfferStaticModel
{
    public string id = "";
    public string? visual_type;
    public int every_days = 1;
    public int first_day;
    public int lasts_days = 1;
    public string[]? resources;
    public int[]? amounts;

    /// Of the resources, in gems.
    public int full_price;

    /// In percent.
    public int discount;

    /// The day on which the run that is going on began, if one is. Days count from 1970.
    public int? StartOfRunOn(int day)
    {
        var daysIn = (day - first_day) % Math.Max(1, every_days);
        return daysIn < lasts_days ? day - daysIn : null;
    }
}
