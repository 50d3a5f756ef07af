using System.Text.RegularExpressions;

namespace Gorvash.Menus;

/// <summary>
/// Patterns for the ids of the nodes that tutorials can point at. `DialogChecker` compares scripts with them,
/// since some ids are assigned only while their screen is open.
/// </summary>
static class TutorialTargets
{
    static readonly string[] Patterns =
    [
        .. Enum.GetNames<LobbyPlace>().Select(place => place.ToUpperInvariant()),
        .. HeroToy.All.Select(hero => hero.HeroId + "_CARD"),
        "PLAY",
        "DAILY_GIFT_BUTTON",
        @"ELO_REWARD_\d+",
        "HERO_(SELECT|IMPROVE|IMPROVE_CONFIRM)",
        "SKILL_(TREE|TO_LEARN|BUY)",
        "NEXT_HERO",
        "QUESTS_TAB",
        "SEASON_REWARD_TO_CLAIM",
        "RELIC_CARD_[0-2]",
        "RELIC_SHOP_READY",
        "ULTIMATE",
        "TUTORIAL_(RING|SWITCH|FOE)",
    ];

    public static bool Has(string id) => Array.Exists(Patterns, pattern => Regex.IsMatch(id, $"^{pattern}$"));
}
