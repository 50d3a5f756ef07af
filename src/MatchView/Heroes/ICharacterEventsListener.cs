using System.Numerics;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// All that can happen to one hero.
interface ICharacterEventsListener : IFighterEventsListener
{
    void OnUpdateSpeed();
    void OnUpdateDefinitive();
    void OnCharacterBoughtRelic(EntityRef relic);
    void OnCharacterUpgradedRelic(EntityRef relic);
    void OnAutoTechniqueTrigger(int attackCount);
    void OnDefinitiveTechniqueTrigger();
    void OnDefinitiveTechniqueFinish();
    void OnCharacterDamaged(EntityRef attackSource, float damage);
    void OnCharacterHealed(float healAmount);
    void OnCharacterResurrected();
    void OnCharacterDefeated();
    void OnGameOver(bool isWinner);
    void OnEntityDefeatedProducedCurrency(EntityRef defeated, Vector3 deathPosition, int amount, eGameplayCurrencyType currency);
    void OnCharacterStatModifiedAdded(EStatType type);
    void OnCharacterStatModifiedRemoved(EStatType type);
    void OnCharacterPickedUpBooster(string boosterId);
    void OnStickerSend(int stickerIndex);
    void OnShieldActivated();
    void OnShieldRemoveOneHit();
    void OnShieldDeactivated();
    void OnShieldCooldownUpdated();
    void OnCharacterStoleCurrency(Vector3 victimPosition, eGameplayCurrencyType currency, int amount);
    void OnCharacterCurrencyWasStolen(Vector3 victimPosition, eGameplayCurrencyType currency, int amount);
}
