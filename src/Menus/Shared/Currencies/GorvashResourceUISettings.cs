/*
 * Holds the look and sound of each currency in one static table. Callers get an entry with the
 * extension method Look and then pick an icon by size with GetResourceIcon, as ResourceWidget
 * does.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

public enum eResourceIconSize { NORMAL, MEDIUM, BIG }

/// <summary>How a currency looks and sounds. `Tone` is the background colour when it is shown as a prize.</summary>
public sealed record ResourceUISettings(string Icon, string MediumIcon, string BigIcon, Colour Colour, Colour Tone, eUISound Collected)
{
    /// <summary>
    /// NORMAL and any value without a case of its own get the plain icon.
    /// </summary>
    public string GetResourceIcon(eResourceIconSize size) => size switch
    {
        eResourceIconSize.BIG => BigIcon,
        eResourceIconSize.MEDIUM => MediumIcon,
        _ => Icon,
    };
}

public static class GorvashResourceUISettings
{
    /// <summary>
    /// Medium and big icons are the same in each entry so far, so these two sizes differ only in
    /// name.
    /// </summary>
    static readonly Dictionary<eResource, ResourceUISettings> Looks = new()
    {
        [eResource.MONEY] =
            new("currency_coin", "icon_coins_few", "icon_coins_few", Theme.Coins, Theme.PrizeAmber, eUISound.CollectCoinsTicker),
        [eResource.GEMS] =
            new("currency_gem", "icon_gems_few", "icon_gems_few", Colour.Rgb(0xFF7BCB), Theme.PrizeBlue, eUISound.CollectGemsTicker),
        [eResource.GORVASH_POINTS] =
            new("icon_moon", "icon_moon", "icon_moon", Theme.Sky, Theme.UnlitTone, eUISound.CollectGorvashPoints),
        [eResource.POWER_TOKENS] =
            new("currency_token", "icon_tokens_few", "icon_tokens_few", Theme.Tokens, Theme.PrizeSky, eUISound.CollectPowerTokensTicker),
        [eResource.ESSENCE] =
            new("currency_essence", "icon_essence_big", "icon_essence_big", Theme.Gain, Theme.PrizeMint, eUISound.CollectEssenceTicker),
    };

    /// <summary>
    /// Throws a KeyNotFoundException for a currency that isn't in the table, so a new eResource
    /// needs an entry before anything shows it.
    /// </summary>
    public static ResourceUISettings Look(this eResource resource) => Looks[resource];
}
