namespace Gorvash.Sim;

/// How rare a relic is.
public enum eRelicRarity
{
    COMMON = 0,
    RARE = 1,
    EPIC = 2,
    LEGENDARY = 3,
    UNIQUE = 4,
}
