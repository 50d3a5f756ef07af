namespace Gorvash.Sim;

/// One kind of relic: the skills that it gives, its prices, and when the shop may offer it.
[AssetKind(293)]
public sealed class RelicData : Asset
{
    public string id = "";
    public QStringUtf8_27[] skillDatasIds = [];
    /// In souls: first the price of the relic, then that of each upgrade.
    public int[] costByLevel = [];
    public eRelicRarity rarity;
    public int maxLevel;
    /// All of these must be owned first.
    public QStringUtf8_27[] neededRelics = [];
    /// If there are any, one of these must be owned first, and `neededRelics` does not count.
    public QStringUtf8_27[] anyNeededRelics = [];
    /// None of these may be owned.
    public QStringUtf8_27[] bannedRelics = [];
    public int minEloNeeded;
    /// These heroes need no other relic first.
    public QStringUtf8_27[] unlockedByHeroes = [];

    /// The price for somebody who has it at this level, or at 0 not at all.
    public int CostAt(int level) => costByLevel.SafeGet(level);
}
