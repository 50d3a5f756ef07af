using System.Text.RegularExpressions;

namespace Gorvash.Menus;

/// <summary>
/// The ids of the nodes that tutorials can point at. `DialogChecker` compares scripts with them, since some ids are assigned only while
/// their screen is open.
/// </summary>
static class TutorialTargets
{
    /// <summary>All ids, with only the first of the trophy road's rewards.</summary>
    public static readonly string[] Names =
    [
        .. Enum.GetNames<LobbyPlace>().Select(place => place.ToUpperInvariant()),
        .. HeroToy.All.Select(hero => hero.HeroId + "_CARD"),
        "PLAY",
        "DAILY_GIFT_BUTTON",
        "ELO_REWARD_0",
        "HERO_SELECT", "HERO_IMPROVE", "HERO_IMPROVE_CONFIRM",
        "SKILL_TREE", "SKILL_TO_LEARN", "SKILL_BUY",
        "NEXT_HERO",
        "QUESTS_TAB",
        "SEASON_REWARD_TO_CLAIM",
        "RELIC_CARD_0", "RELIC_CARD_1", "RELIC_CARD_2", "RELIC_SHOP_READY",
        "ULTIMATE",
        "TUTORIAL_RING", "TUTORIAL_SWITCH", "TUTORIAL_FOE",
    ];

    public static bool Has(string id) => Names.Contains(id) || Regex.IsMatch(id, @"^ELO_REWARD_\d+$");
}
