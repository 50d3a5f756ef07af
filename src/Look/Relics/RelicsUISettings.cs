using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.Look;

public static class RelicsUISettings
{
    /// What a relic stands on, in the shop and in the codex.
    public static Colour GetRarityColor(eRelicRarity rarity) => rarity switch
    {
        eRelicRarity.COMMON => Theme.PrizeSky,
        eRelicRarity.RARE => Theme.PrizeMint,
        eRelicRarity.EPIC => Colour.Rgb(0xB168E8),
        eRelicRarity.LEGENDARY => Theme.Coins,
        _ => Theme.Coral,
    };
}
