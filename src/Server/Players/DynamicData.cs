using Newtonsoft.Json.Linq;

namespace Gorvash.Server;

static class DynamicData
{
    /// A reply's "dynamicData" with everything that the player has.
    public static JObject Of(Call call, Player player)
    {
        var records = Json.Tree(player.Data);
        records["friends"] = Json.Tree(new Friendships(call).ListOf(player));
        records["inbox"] = Json.Tree(new Invitations(call).InBoxOf(player));
        return records;
    }
}
