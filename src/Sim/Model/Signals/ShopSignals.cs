/*
 * Declares the signals for the shop and the inventory. Opening and closing concern the whole
 * match, while the others name a character.
 */
namespace Gorvash.Sim;

public interface ISignalOnShopOpen : ISignal
{
    void OnShopOpen(Frame frame, ushort phase);
}

public interface ISignalOnShopClose : ISignal
{
    void OnShopClose(Frame frame);
}

public interface ISignalOnShopRefreshed : ISignal
{
    void OnShopRefreshed(Frame frame, EntityRef character);
}

public interface ISignalOnInventoryIncreaseLevel : ISignal
{
    /// <summary>
    /// The new level is not passed; EventInventoryModifyCapacity, by contrast, reports old and new
    /// capacity.
    /// </summary>
    void OnInventoryIncreaseLevel(Frame frame, EntityRef character);
}

public interface ISignalOnInventoryAddRelic : ISignal
{
    void OnInventoryAddRelic(Frame frame, EntityRef character, EntityRef relic);
}

public interface ISignalOnInventoryUpgradeRelic : ISignal
{
    void OnInventoryUpgradeRelic(Frame frame, EntityRef character, EntityRef relic);
}
