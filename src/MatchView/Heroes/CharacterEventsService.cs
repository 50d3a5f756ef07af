using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>All that can happen to one hero.</summary>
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

    /// <summary>The hero has received currency for a defeated foe or rival.</summary>
    void OnEntityDefeatedProducedCurrency(Vector3 position, int amount, eGameplayCurrencyType currency);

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
    /// <summary>Position at which hits on the hero show their effects.</summary>
    public Vector3 ParticlesSpawnPosition { get; private set; }

    protected override void UpdateCachedValuesInternal() => ParticlesSpawnPosition = ViewData.ParticlesSpawnPosition.Position;
}

/// <summary>Passes events on to the presenters of the heroes that they concern.</summary>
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
        TryDistribution<EventStickerSend>(e => e.character, (hero, e) => hero.Listener.OnStickerSend(e.stickerIndex));
        TryDistribution<EventGameOver>(e => e.playerInfo.PlayerEntityRef,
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
        TryDistribution<EventAutoTechniqueTrigger>(e => e.character, (hero, e) => hero.Listener.OnAutoTechniqueTrigger(e.AttackCounter));
        TryDistribution<EventDefinitiveTechniqueTrigger>(e => e.character, (hero, _) => hero.Listener.OnDefinitiveTechniqueTrigger());
        TryDistribution<EventDefinitiveTechniqueFinish>(e => e.character, (hero, _) => hero.Listener.OnDefinitiveTechniqueFinish());
        TryDistribution<EventEntityDamaged>(
            e => e.target, (hero, e) => hero.Listener.OnCharacterDamaged(e.sourceOfDamage, e.damage.ToFloat()));
        TryDistribution<EventEntityHealed>(
            e => e.target, (hero, e) => hero.Listener.OnCharacterHealed(e.heal.ToFloat()));
        TryDistribution<EventEntityResurrected>(e => e.target, (hero, _) => hero.Listener.OnCharacterResurrected());
        TryDistribution<EventEntityDefeated>(e => e.target, (hero, e) =>
        {
            hero.Listener.OnCharacterDefeated();
            UnregisterEntity(e.target);
        });
        TryDistribution<EventStatModifierAdded>(e => e.entity, (hero, e) => hero.Listener.OnCharacterStatModifiedAdded(e.type));
        TryDistribution<EventStatModifierRemoved>(e => e.entity, (hero, e) => hero.Listener.OnCharacterStatModifiedRemoved(e.type));
        TryDistribution<EventShieldActivated>(e => e.shieldEntity, (hero, _) => hero.Listener.OnShieldActivated());
        TryDistribution<EventShieldRemovedOne>(e => e.shieldEntity, (hero, _) => hero.Listener.OnShieldRemoveOneHit());
        TryDistribution<EventShieldDeactivated>(e => e.shieldEntity, (hero, _) => hero.Listener.OnShieldDeactivated());
    }

    void SubscribeToBelongings()
    {
        TryDistribution<EventInventoryAddRelic>(e => e.Character, (hero, e) => hero.Listener.OnCharacterBoughtRelic(e.Relic));
        TryDistribution<EventInventoryUpgradeRelic>(e => e.Character, (hero, e) => hero.Listener.OnCharacterUpgradedRelic(e.Relic));
        TryDistribution<EventBoosterPicked>(e => e.character, (hero, e) => hero.Listener.OnCharacterPickedUpBooster(e.boosterID));
        TryVerifiedDistribution<EventEntityDefeatedProducedCurrency>(e => IfLocal(e.entityReceiver, e.entityReceiver), (hero, e) =>
            hero.Listener.OnEntityDefeatedProducedCurrency(e.deathPosition.ToWorld(), e.amountReceived, e.currencyProduced));
        TryVerifiedDistribution<EventHeroStoleCurrency>(e => IfLocal(e.thief, e.thief), (hero, e) =>
            hero.Listener.OnCharacterStoleCurrency(e.lastVictimPosition.ToWorld(), e.currency, e.amountToSteal));
        TryVerifiedDistribution<EventHeroStoleCurrency>(e => IfLocal(e.victim, e.victim), (hero, e) =>
            hero.Listener.OnCharacterCurrencyWasStolen(e.lastVictimPosition.ToWorld(), e.currency, e.amountToSteal));
    }
}
