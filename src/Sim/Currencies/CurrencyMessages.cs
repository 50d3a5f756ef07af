/*
 * Declares the messages about a character's currency: signals, whose handlers get the frame, and
 * events, which carry only values. A theft moves the currency first and then raises its event with
 * the amount really taken: a victim with 3 souls and a demand for 5 gives an amountToSteal of 3.
 */
namespace Gorvash.Sim;

public interface ISignalOnCharacterCurrencyAdded : ISignal
{
    void OnCharacterCurrencyAdded(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountAdded);
}

public interface ISignalOnCharacterCurrencyRemoved : ISignal
{
    void OnCharacterCurrencyRemoved(Frame frame, EntityRef character, eGameplayCurrencyType type, int amountRemoved);
}

[Event(10)]
public readonly partial record struct EventCharacterCurrencyAdded(EntityRef character, eGameplayCurrencyType type, int amountAdded);

[Event(11)]
public readonly partial record struct EventCharacterCurrencyRemoved(EntityRef character, eGameplayCurrencyType type, int amountRemoved);

[Event(12)]
public readonly partial record struct EventEntityDefeatedProducedCurrency(
    EntityRef entityProducer, EntityRef entityReceiver, FPVector2 deathPosition, int amountReceived,
    eGameplayCurrencyType currencyProduced);

[Event(13)]
public readonly partial record struct EventHeroStoleCurrency(
    EntityRef thief, EntityRef victim, eGameplayCurrencyType currency, int amountToSteal, FPVector2 lastVictimPosition);
