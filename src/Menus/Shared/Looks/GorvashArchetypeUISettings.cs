/*
 * Maps an archetype's id to its icon's name, matching case exactly; any other id gives null.
 */
namespace Gorvash.Menus;

static class GorvashArchetypeUISettings
{
    public static string? IconOf(string archetypeId) => archetypeId switch
    {
        "BRAWLER" => "icon_brawler",
        "TANK" => "icon_shield",
        "SHOOTER" => "icon_bolt",
        "ARTILLERY" => "icon_skill_comet",
        "SKIRMISHER" => "icon_speed",
        _ => null,
    };
}
