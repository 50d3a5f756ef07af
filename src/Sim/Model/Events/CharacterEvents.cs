namespace Gorvash.Sim;

[Event(9)]
public readonly partial record struct EventCharacterSpawned(EntityRef character);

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

[Event(26, Synced = true)]
public readonly partial record struct EventPlayerDefeatedByEnemy(PlayerRef target);

[Event(27, Synced = true)]
public readonly partial record struct EventPlayerDefeatedByPlayer(PlayerRef target, PlayerRef sourceOfLastDamage);

[Event(37)]
public readonly partial record struct EventStickerSend(EntityRef character, int stickerIndex);
