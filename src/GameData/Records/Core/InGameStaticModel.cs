using Gorvash.Economy;

namespace Gorvash.GameData;

/// A pack that costs `amount` of `resource` and gives `amount_result` of `result_resource`.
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
