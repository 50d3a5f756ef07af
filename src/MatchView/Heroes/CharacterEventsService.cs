using System.Numerics;
using Gorvash.Client;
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

sealed class CharacterEventModel(EntityRef entity, CharacterViewData viewData, ICharacterEventsListener listener)
    : EntityEventModel<ICharacterEventsListener, CharacterViewData>(entity, viewData, listener)
{
    /// Where a hit on the hero shows.
    public Vector3 ParticlesSpawnPosition { get; private set; }

    protected override void UpdateCachedValuesInternal() => ParticlesSpawnPosition = ViewData.ParticlesSpawnPosition.Position;
}

/// Decides which hero hears of which event.
sealed class CharacterEventsService(SimulationRunner runner, Func<CharacterViewData, ICharacterEventsListener> listenerFactory)
    : FighterEventsService<ICharacterEventsListener, CharacterEventModel, CharacterViewData>(runner)
{
    protected override ICharacterEventsListener CreateListener(CharacterViewData viewData) => listenerFactory(viewData);

    protected override CharacterEventModel CreateEntityModel(
        EntityRef entity, CharacterViewData viewData, ICharacterEventsListener listener) =>
        new(entity, viewData, listener);

    protected override void SubscribeToEvents()
    {
        base.SubscribeToEvents();
        SubscribeToTheFight();
        SubscribeToBelongings();
        Route<EventStickerSend>(e => e.character, (hero, e) => hero.Listener.OnStickerSend(e.stickerIndex));
        Route<EventGameOver>(e => e.playerInfo.PlayerEntityRef,
            (hero, e) => hero.Listener.OnGameOver(e.Reason == GameOverReason.AllCharactersDead));
    }

    protected override void OnUpdateView(CharacterEventModel hero)
    {
        var frame = Runner.CurrentVerifiedFrame;
        if (!frame.Exists(hero.EntityRef)) return;

        base.OnUpdateView(hero);
        hero.Listener.OnUpdateSpeed();
        hero.Listener.OnUpdateDefinitive();
        if (frame.TryGet<Shield>(hero.EntityRef, out var shield) && shield.Value is { IsActive: false, CooldownTimer.HasFinished: false })
            hero.Listener.OnShieldCooldownUpdated();
    }

    void SubscribeToTheFight()
    {
        Route<EventAutoTechniqueTrigger>(e => e.character, (hero, e) => hero.Listener.OnAutoTechniqueTrigger(e.AttackCounter));
        Route<EventDefinitiveTechniqueTrigger>(e => e.character, (hero, _) => hero.Listener.OnDefinitiveTechniqueTrigger());
        Route<EventDefinitiveTechniqueFinish>(e => e.character, (hero, _) => hero.Listener.OnDefinitiveTechniqueFinish());
        Route<EventEntityDamaged>(e => e.target, (hero, e) => hero.Listener.OnCharacterDamaged(e.sourceOfDamage, e.damage.ToFloat()));
        Route<EventEntityHealed>(e => e.target, (hero, e) => hero.Listener.OnCharacterHealed(e.heal.ToFloat()));
        Route<EventEntityResurrected>(e => e.target, (hero, _) => hero.Listener.OnCharacterResurrected());
        Route<EventEntityDefeated>(e => e.target, (hero, e) =>
        {
            hero.Listener.OnCharacterDefeated();
            UnregisterEntity(e.target);
        });
        Route<EventStatModifierAdded>(e => e.entity, (hero, e) => hero.Listener.OnCharacterStatModifiedAdded(e.type));
        Route<EventStatModifierRemoved>(e => e.entity, (hero, e) => hero.Listener.OnCharacterStatModifiedRemoved(e.type));
        Route<EventShieldActivated>(e => e.shieldEntity, (hero, _) => hero.Listener.OnShieldActivated());
        Route<EventShieldRemovedOne>(e => e.shieldEntity, (hero, _) => hero.Listener.OnShieldRemoveOneHit());
        Route<EventShieldDeactivated>(e => e.shieldEntity, (hero, _) => hero.Listener.OnShieldDeactivated());
    }

    void SubscribeToBelongings()
    {
        Route<EventInventoryAddRelic>(e => e.Character, (hero, e) => hero.Listener.OnCharacterBoughtRelic(e.Relic));
        Route<EventInventoryUpgradeRelic>(e => e.Character, (hero, e) => hero.Listener.OnCharacterUpgradedRelic(e.Relic));
        Route<EventBoosterPicked>(e => e.character, (hero, e) => hero.Listener.OnCharacterPickedUpBooster(e.boosterID));
        Route<EventEntityDefeatedProducedCurrency>(e => IfLocal(e.entityReceiver, e.entityReceiver), (hero, e) =>
            hero.Listener.OnEntityDefeatedProducedCurrency(
                e.entityProducer, e.deathPosition.ToWorld(), e.amountReceived, e.currencyProduced));
        Route<EventHeroStoleCurrency>(e => IfLocal(e.thief, e.thief), (hero, e) =>
            hero.Listener.OnCharacterStoleCurrency(e.lastVictimPosition.ToWorld(), e.currency, e.amountToSteal));
        Route<EventHeroStoleCurrency>(e => IfLocal(e.victim, e.victim), (hero, e) =>
            hero.Listener.OnCharacterCurrencyWasStolen(e.lastVictimPosition.ToWorld(), e.currency, e.amountToSteal));
    }
}
