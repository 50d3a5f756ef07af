namespace Gorvash.Menus;

enum eFeatureInfoType { GORVASH_HOLLOWKINS, HERO_ROAD, HERO_ESSENCES, HERO_UPGRADE, ELO_REWARDS, CODEX_ENEMIES, CODEX_RELICS }

enum ePlayGameFeatureType { FIRST_TUTORIAL }

/// <summary>
/// Explains a feature in a few steps, each with a picture: an icon, or a hero by its id.
/// The title's text key is `Key`. The keys of the first step are `Key`_1 and `Key`_1_DESC, and so on.
/// </summary>
sealed record FeatureInfoData(string Key, params string[] Pictures)
{
    static readonly Dictionary<Enum, string[]> All = new()
    {
        [eFeatureInfoType.GORVASH_HOLLOWKINS] = ["HERO_DIZ", "currency_soul", "icon_crown"],
        [eFeatureInfoType.HERO_ROAD] = ["icon_sword", "icon_essence_big", "HERO_ZUVOD"],
        [eFeatureInfoType.HERO_ESSENCES] = ["icon_essence_big", "HERO_VOZI", "icon_coins_few"],
        [eFeatureInfoType.HERO_UPGRADE] = ["icon_tokens_few", "HERO_ZODO", "icon_tree"],
        [eFeatureInfoType.ELO_REWARDS] = ["currency_trophy", "icon_gift", "league_sun"],
        [eFeatureInfoType.CODEX_ENEMIES] = ["icon_sword", "icon_codex", "icon_gift"],
        [eFeatureInfoType.CODEX_RELICS] = ["relic_001", "icon_codex", "icon_gift"],
        [ePlayGameFeatureType.FIRST_TUTORIAL] = ["HERO_DIZ", "currency_soul", "relic_002"],
    };

    public static FeatureInfoData? Of(Enum type) => All.TryGetValue(type, out var pictures) ? new($"UI_FEATURE_{type}", pictures) : null;
}
