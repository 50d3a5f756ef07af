namespace Gorvash.Menus;

/// <summary>`Icon` is the league's badge. It has a margin, so draw it at 1.16 times the size.</summary>
sealed record LeagueVisualSettings(string Icon, Colour NameColour);

static class GorvashLeaguesUISettings
{
    static readonly OrderedDictionary<string, LeagueVisualSettings> Looks = new()
    {
        ["copper"] = new("league_copper", Colour.Rgb(0xF2A877)),
        ["moss"] = new("league_moss", Colour.Rgb(0x9BE08A)),
        ["moon"] = new("league_moon", Colour.Rgb(0xC4D2FF)),
        ["sun"] = new("league_sun", Colour.Rgb(0xFFDD6E)),
    };

    /// <summary>Returns how a league looks. Unknown ids look like the first league.</summary>
    public static LeagueVisualSettings GetLeagueVisualSettings(string? visualId) =>
        Looks.GetValueOrDefault(visualId ?? "") ?? Looks.GetAt(0).Value;
}

/// <summary>How a position in a ranking looks: the icon of the player's face, and the colour of the medal beside it.</summary>
sealed record RankingPositionUISettings(string Face, Colour Colour);

/// <summary>How positions look, in rankings and in the list of friends.</summary>
static class GorvashRankingUISettings
{
    /// <summary>`position` counts from 1. Players without a position look like those after the third.</summary>
    public static RankingPositionUISettings GetRankingPositionUISettings(int position) => position switch
    {
        1 => new("icon_friend_first", Theme.Coins),
        2 => new("icon_friend_second", Theme.Prose),
        3 => new("icon_friend_third", Colour.Rgb(0xF2A877)),
        _ => new("icon_friend_other", Theme.Secondary),
    };
}

static class GorvashArchetypeUISettings
{
    public static string? GetArchetypeIcon(string archetypeId) => archetypeId switch
    {
        "BRAWLER" => "icon_brawler",
        "TANK" => "icon_shield",
        "SHOOTER" => "icon_bolt",
        "ARTILLERY" => "icon_skill_comet",
        "SKIRMISHER" => "icon_speed",
        _ => null,
    };
}
