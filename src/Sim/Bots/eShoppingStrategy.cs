namespace Gorvash.Sim;

/// How a bot buys relics.
public enum eShoppingStrategy : byte
{
    NONE = 0,
    SINGLE_RELIC = 1,
    RANDOM = 2,
    PRIORITIZE_UPGRADE = 3,
}
