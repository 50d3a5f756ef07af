/*
 * Turns the events of one hero into animations, sounds, effects and widgets. OnInitialized reads
 * the hero's model and borrows the two overhead widgets, which OnDisposed returns; events in
 * between assume both are there. Values such as health are read from the repository when an event
 * arrives, not added up here. OnUpdate corrects the altered states that are shown and, for the
 * local hero, the souls counter and the range marker. Whether the hero is local also decides the
 * sound source, the camera shake and the use of the header.
 */
using System.Numerics;
using Gorvash.Client.Services;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Client.MatchView;

/// Presents one hero: its movements, sounds and effects, the widgets over its head, and for the local one the header.
public sealed class CharacterEventsListener(
    CharacterViewData viewData,
    SimulationRunner runner,
    ICharacterUIModelRepository repository,
    GameplayUISystem hud,
    AlteredStatesUISettings alteredStates,
    IParticlesEffectsService effects,
    FighterEffects.Factory effectsFactory,
    IGorvashSoundService sounds,
    GameplayCameraService camera) : ICharacterEventsListener
{
    const float NAME_WIDGET_HEIGHT = 40;
    const string BOOSTER_PICKED_SUFFIX = "_PICKED";
    const float BannerSeconds = 3.5f;

    /// Each correction that moves a defeat by a tick announces its reward again.
    readonly HashSet<EntityRef> rewardedFor = [];

    readonly Node view = viewData.Node;
    EntityRef hero;
    bool isLocal;
    string characterType = "";
    FighterEffects lasting = null!;
    CharacterHudWidget bars = null!;
    NameWidget name = null!;
    /// <summary>
    /// Made only for the local hero, and null for the others.
    /// </summary>
    FloorMarker? range;
    /// <summary>
    /// The heal effect is kept to avoid stacking a second one on it, the shield's idle effect to be
    /// able to stop it.
    /// </summary>
    ParticleEffectView? healEffect, shieldEffect;

    CharacterAnimations Animations => viewData.CharacterAnimations;

    eGameplaySoundSource SoundsSource => isLocal ? eGameplaySoundSource.LocalPlayer : eGameplaySoundSource.OtherPlayer;

    public void OnInitialized(EntityRef entity)
    {
        // Read first, since skin and locality steer the rest of the set-up and all later sounds.
        var model = repository.GetCharacterUIModel(entity);
        (hero, isLocal, characterType) = (entity, model.IsLocal, model.SkinId);
        viewData.Initialize(model.Id, model.SkinId);
        viewData.SetLocal(isLocal);
        viewData.EntityHighlightEffect.LoadRenderers();
        lasting = effectsFactory(hero, view);
        if (isLocal)
        {
            // Sounds are heard from where the local hero stands.
            sounds.Listener = view;
            range = view.Add(new Node("Range")).Add(new FloorMarker { Edge = Colour.Rgb(0xFFF4DC, 0.55f), EdgeWidth = 0.05f });
        }

        bars = hud.CharacterHudsPool.Spawn();
        bars.Initialize();
        bars.SetData(model.hudUIModel);
        bars.SetFollowData(view, viewData.TopWidgetOffset);
        name = hud.NameWidgetsPool.Spawn();
        name.Initialize();
        // Sits 40 layout units further along Y than the bars, which use the plain offset, so that
        // the two don't overlap.
        name.SetData(model.nameUIModel, view, viewData.TopWidgetOffset + new Vector2(0, NAME_WIDGET_HEIGHT));
    }

    /// <summary>
    /// States are taken down one by one through the usual path, which also clears their icons from
    /// the local header and undoes Frozen. The widgets go back to their pools last.
    /// </summary>
    public void OnDisposed()
    {
        while (lasting.TryGetAny(out var type)) OnAlteredStateDeapplied(type);
        StopShieldEffect();
        hud.CharacterHudsPool.Despawn(bars);
        hud.NameWidgetsPool.Despawn(name);
    }

    /// <summary>
    /// Predicted events can turn out wrong or be missed, so the tracker is asked for both kinds of
    /// error, wrong states first. Each loop ends only when the tracker finds no more.
    /// </summary>
    public void OnUpdate()
    {
        while (lasting.TryFindMistake(out var type)) OnAlteredStateDeapplied(type);
        while (lasting.TryFindOversight(out var type)) OnAlteredStateApplied(type);
        if (!isLocal) return;

        // Souls come and go in many ways; whichever it was, the counter follows the frame.
        hud.Header.SoulsCounter.RefreshAnimated(repository.GetSoulsCurrency(hero));
        // Read at each update, so the ring follows changes of the detection distance.
        range?.Radius = repository.GetDetectionDistance(hero);
    }

    public void OnUpdateSpeed() => Animations.SetSpeed(repository.GetCharacterSpeed(hero));

    public void OnAutoTechniqueTrigger(int attackCount)
    {
        Animations.TriggerAttack(attackCount);
        Play(eCharacterSound.Attack);
    }

    public void OnDefinitiveTechniqueTrigger()
    {
        Animations.DefinitiveTechniqueTrigger();
        Play(eCharacterSound.DefinitiveTechniqueStart);
        Play(eCharacterSound.DefinitiveTechniqueVoice);
    }

    public void OnDefinitiveTechniqueFinish()
    {
        Animations.DefinitiveTechniqueFinish();
        Play(eCharacterSound.DefinitiveTechniqueEnd);
    }

    public void OnSkillApplied(string skillId) => lasting.OnSkillApplied(skillId);

    public void OnSkillAppliedTo(string skillId) => lasting.OnSkillAppliedTo(skillId);

    public void OnCharacterDamaged(EntityRef attackSource, float damage)
    {
        var health = repository.GetHealthBarUIModel(hero);
        bars.RefreshHealth(health);
        Animations.Hit();
        viewData.EntityShaker.Shake();
        viewData.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);

        if (isLocal)
        {
            Play(eCharacterSound.DamageReceived);
            // Grows with the share of health lost: 10 damage of 100 gives 0.15 + 0.3 = 0.45, and
            // from about 28 of 100 it stays at 1. A maximum of zero would make the division
            // meaningless, so it shakes fully.
            camera.Shake(health.maxValue > 0 ? MathF.Min(1, 0.15f + 3 * damage / health.maxValue) : 1);
        }
        else
        {
            sounds.PlayImpact(runner, attackSource, view.Position);
        }
    }

    public void OnCharacterHealed(float healAmount)
    {
        var health = repository.GetHealthBarUIModel(hero);
        bars.RefreshHealth(health);
        // The bar is refreshed regardless, but a hero at full health gets no effect, nor one whose
        // last effect still plays. The target is compared because the pooled view may by now be
        // playing on somebody else.
        if (health.currentValue >= health.maxValue || healEffect?.IsPlayingOn(view) == true) return;
        healEffect = effects.SpawnAsChild(ParticleUtils.HEAL, view);
        healEffect.Play();
        sounds.PlaySound(eGameplaySound.Heal, view, SoundsSource);
    }

    public void OnCharacterResurrected()
    {
        bars.RefreshHealth(repository.GetHealthBarUIModel(hero));
        effects.SpawnAt(ParticleUtils.CHARACTER_RESURRECTED, view.Position).Play();
        sounds.PlaySound(eGameplaySound.Resurrected, view, SoundsSource);
    }

    public void OnCharacterDefeated()
    {
        effects.SpawnAt(ParticleUtils.CHARACTER_DEATH, view.Position).Play();
        Play(eCharacterSound.Death);
        // Every hero's death shakes the camera, the local one's more than twice as much.
        camera.Shake(isLocal ? 1 : 0.4f);
    }

    public void OnGameOver(bool isWinner) => Animations.TriggerGameOver(isWinner);

    public void OnCharacterStatModifiedAdded(EStatType type)
    {
        // Only a change of the maximum alters the bar.
        if (type == EStatType.MaxHealth) bars.RefreshHealthInmediately(repository.GetHealthBarUIModel(hero));
    }

    /// <summary>
    /// Adding and removing need the same refresh, as the new values are read from the repository.
    /// </summary>
    public void OnCharacterStatModifiedRemoved(EStatType type) => OnCharacterStatModifiedAdded(type);

    public void OnAlteredStateApplied(eAlteredStateType type)
    {
        // Stands before the tracker's check, so the banner appears even if the tracker then
        // declines to show the state.
        if (isLocal && alteredStates.HasVisualSettings(type))
        {
            var icon = alteredStates.GetAlteredStatesSettings(type)!.simpleSprite;
            hud.NotificationsWidget.ShowWithIcon(icon, alteredStates.GetAlteredStateName(type), BannerSeconds);
        }

        if (!lasting.TryShow(type, viewData.ParticlesSpawnPosition)) return;
        // Hands over a function rather than a number, so the widget can ask for the remaining time
        // again as it runs down.
        if (isLocal) hud.Header.AlteredStatesWidget.Show(type, SecondsLeftOf(type));
        if (type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HightlightActivate(eEntityHightlightState.Frozen);
        Animations.Freeze();
    }

    public void OnAlteredStateDeapplied(eAlteredStateType type)
    {
        // False means there was nothing to hide, so header, highlight and animation stay
        // untouched.
        if (!lasting.TryHide(type)) return;
        if (isLocal) hud.Header.AlteredStatesWidget.Hide(type);
        if (type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HighlightDeactivate();
        Animations.Unfreeze();
    }

    public void OnCharacterPickedUpBooster(string boosterId)
    {
        // The effect's id is built from the booster's: "X" asks for "X_PICKED". An empty id has no
        // effect to show.
        if (boosterId != "") effects.SpawnAt(boosterId + BOOSTER_PICKED_SUFFIX, view.Position).Play();
    }

    public void OnShieldActivated()
    {
        // Activating again while a shield is up would otherwise leave the earlier idle effect
        // without a reference to stop it by.
        StopShieldEffect();
        ShowShield(viewData.ParticlesShieldActivate, eCharacterSound.ShieldSpawn);
        // Only the idle effect is kept; the activation effect before it is left to end by itself.
        shieldEffect = Following(viewData.ParticlesShieldIdle);
    }

    public void OnShieldRemoveOneHit() => ShowShield(viewData.ParticlesShieldHit, eCharacterSound.ShieldHit);

    public void OnShieldDeactivated()
    {
        // The idle effect ends before the breaking one starts, so the two don't overlap.
        StopShieldEffect();
        ShowShield(viewData.ParticlesShieldDeactivate, eCharacterSound.ShieldBroken);
    }

    public void OnShieldCooldownUpdated() => bars.RefreshCounter(repository.GetCounterBarUIModel(hero));

    public void OnEntityDefeatedProducedCurrency(EntityRef defeated, Vector3 deathPosition, int amount, eGameplayCurrencyType currency)
    {
        // The set's Add is false for a defeated entity that was counted before, so each one pays
        // out once on the counter. The test for souls comes first, so other currencies don't use
        // up that one time.
        if (currency == eGameplayCurrencyType.SOULS && rewardedFor.Add(defeated)) OnCharacterStoleCurrency(deathPosition, currency, amount);
    }

    public void OnCharacterStoleCurrency(Vector3 victimPosition, eGameplayCurrencyType currency, int amount)
    {
        if (currency == eGameplayCurrencyType.SOULS && amount != 0) hud.Header.SoulsCounter.AddFreshNewSouls(amount);
    }

    /// <summary>
    /// The loss goes in as a negative amount: 5 stolen souls are shown as -5.
    /// </summary>
    public void OnCharacterCurrencyWasStolen(Vector3 victimPosition, eGameplayCurrencyType currency, int amount) =>
        hud.Header.SoulsCounter.AddFreshNewSouls(-amount);

    /// <summary>
    /// The state is looked up at each call, and gives 0 once the simulation has stopped or the
    /// state is gone.
    /// </summary>
    Func<float> SecondsLeftOf(eAlteredStateType type) => () =>
        runner.IsSimRunning && runner.TryGetAlteredState(hero, type, out var state) ? state.DurationTimer.TimeLeft.ToFloat() : 0;

    void Play(eCharacterSound sound) => sounds.PlaySound(characterType, sound, view.Position, SoundsSource);

    /// <summary>
    /// Also refreshes the counter, since each shield event may have changed the hits left.
    /// </summary>
    void ShowShield(string effectId, eCharacterSound sound)
    {
        OnShieldCooldownUpdated();
        Following(effectId);
        Play(sound);
    }

    /// <summary>
    /// Follows the hero's position without being its child, and stops by itself once the hero's
    /// node is gone.
    /// </summary>
    ParticleEffectView Following(string effectId)
    {
        var effect = effects.SpawnAt(effectId, view.Position).Follow(view);
        effect.Play();
        return effect;
    }

    /// <summary>
    /// Forgets the view after stopping it, because its pool may lend it to another.
    /// </summary>
    void StopShieldEffect()
    {
        shieldEffect?.Stop();
        shieldEffect = null;
    }
}
