/*
 * Finds a picture's name by id in one fixed table that is filled once and then only read.
 */
namespace Gorvash.Workshop.Shell;

/// The pictures of the demo data's resources, buildings and items.
static class ShellPictures
{
    static readonly Dictionary<string, string> ById = new()
    {
        ["money"] = "currency_coin",
        ["gems"] = "currency_gem",
        ["wood"] = "shell_wood",
        ["builders"] = "shell_hammer",
        ["MAIN_BUILDING"] = "shell_hall",
        ["SAWMILL"] = "shell_sawmill",
        ["KILN"] = "shell_kiln",
        ["WHETSTONE"] = "relic_001",
        ["MOON_SHIELD"] = "relic_005",
        ["WINGED_BOOT"] = "relic_008",
        ["POT_LID"] = "relic_012",
        ["KNITTING_NEEDLE"] = "relic_015",
        ["TOADSTOOL"] = "relic_018",
        ["CUP_OF_TEA"] = "relic_024",
        ["HONEY_POT"] = "relic_025",
        ["WINTER_CROWN"] = "relic_046",
    };

    /// <summary>
    /// A dictionary throws on a null key, so null is replaced first. An id without an entry gives
    /// null, and case counts: "wood" gives "shell_wood", "Wood" gives null.
    /// </summary>
    public static string? Of(string? id) => ById.GetValueOrDefault(id ?? "");
}
