namespace Gorvash.GameData;

/// A spin for prizes: when it is on offer and what it costs.
public sealed class GachaSpinStaticModel
{
    public string id = "";
    public bool active;
    public bool show_timer;
    public bool store_highlighted;
    public string? store_location;
    public DateTime start_date;
    public DateTime end_date;
    public int free_every_minutes;
    public string? gacha;
    public string? resource;
    public int amount;
}
