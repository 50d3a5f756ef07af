namespace Gorvash.GameData;

/// How long the relic shop stays open, and what a new offer costs.
public sealed class GameShopSettingsStaticModel
{
    public string id = "";
    public float shop_duration;
    public int refresh_cost;
    public int[]?[]? refresh_costs;
}
