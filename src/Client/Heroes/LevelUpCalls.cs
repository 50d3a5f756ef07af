/*
 * Two requests to level up a token entity. They send the same parameter and differ in their path:
 * the second one is for buying the level when tokens are missing.
 */
using Gorvash.Economy;

namespace Gorvash.Client;

sealed class CallLevelUpTokenEntity(CallContext context) : CallSessionBinded(context, Wire.LevelUp.Path)
{
    public string StaticId { set => AddParameter(Wire.LevelUp.Entity, value); }
}

sealed class CallBuyLevelUpTokenEntity(CallContext context) : CallSessionBinded(context, Wire.LevelUp.BuyPath)
{
    public string StaticId { set => AddParameter(Wire.LevelUp.Entity, value); }
}
