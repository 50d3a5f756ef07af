using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Presents one hero: its movements, sounds and effects, the widgets over its head, and for the local one the header.</summary>
sealed class CharacterEventsListener(
    CharacterViewData viewData,
    SimulationRunner runner,
    ICharacterUIModelRepository repository,
    GameplayUISystem hud,
    AlteredStatesUISettings alteredStates,
    IParticlesEffectsService effects,
    FighterEffects.Factory effectsFactory,
    GameplayEffectsUseCases rewards,
    GameplayAnalyticsService analytics,
    IGorvashSoundService sounds,
    IMatchLines? lines = null) : ICharacterEventsListener
{
    const float NAME_WIDGET_HEIGHT = 40;
    const string BOOSTER_PICKED_SUFFIX = "_PICKED";
    const string DEFINITIVE_ICON_PREFIX = "sprite_definitive_";
    const float BannerSeconds = 3.5f;

    /// <summary>Offsets on screen from the bar over the hero's head, in layout units.</summary>
    static readonly Vector2 DamageOffset = new(0, -48), StickerOffset = new(96, -16);

    readonly Node _view = viewData.Node;
    EntityRef _hero;
    int _player;
    bool _isLocal;
    string _characterType = "";
    string _definitiveIcon = "";
    OncePerUse _definitiveTrigger, _definitiveFinish;
    FighterEffects _lasting = null!;
    CharacterHudWidget _bars = null!;
    NameWidget _name = null!;
    StickerHolderWidget _stickers = null!;
    FloorMarker? _range;
    Func<eAlteredStateType, float>? _secondsLeftOf;
    ParticleEffectView? _healEffect, _shieldEffect;

    CharacterAnimations Animations => viewData.CharacterAnimations;

    eGameplaySoundSource SoundsSource => _isLocal ? eGameplaySoundSource.LocalPlayer : eGameplaySoundSource.OtherPlayer;

    public void OnInitialized(EntityRef entity)
    {
        var model = repository.GetCharacterUIModel(entity);
        _hero = entity;
        _isLocal = model.IsLocal;
        _player = runner.CurrentVerifiedFrame.Get<PlayerLink>(entity).PlayerRef;
        _characterType = model.SkinId;
        viewData.Initialize(model.Id, model.SkinId);
        viewData.SetLocal(_isLocal);
        _definitiveIcon = DEFINITIVE_ICON_PREFIX + model.Id.ToLowerInvariant();
        _lasting = effectsFactory(_hero, _view);
        if (_isLocal)
        {
            _range = new FloorMarker { Shape = MarkerShape.Sector, Edge = Colour.Rgb(0xFFF4DC, 0.55f), EdgeWidth = 0.05f };
            _view.Add(new Node("Range") { _range });
        }

        _bars = hud.CharacterHudsPool.Spawn();
        _bars.SetData(model.hudUIModel);
        _bars.SetFollowData(_view, viewData.TopWidgetOffset);
        _bars.ShowSilence(false);
        _name = hud.NameWidgetsPool.Spawn();
        _name.SetData(model.nameUIModel, _view, viewData.TopWidgetOffset + new Vector2(0, NAME_WIDGET_HEIGHT));
        _stickers = hud.StickerHolderWidgetsPool.Spawn();
        _stickers.SetData(_view, viewData.TopWidgetOffset + StickerOffset);
    }

    public void OnDisposed()
    {
        while (_lasting.TryGetAny(out var type)) OnAlteredStateDeapplied(type);
        _lasting.Leave();
        StopShieldEffect();
        if (_isLocal) hud.Danger.IsOn = false;
        hud.CharacterHudsPool.Despawn(_bars);
        hud.NameWidgetsPool.Despawn(_name);
        hud.StickerHolderWidgetsPool.Despawn(_stickers);
    }

    public void OnUpdate()
    {
        while (_lasting.TryFindMistake(out var type)) OnAlteredStateDeapplied(type);
        while (_lasting.TryFindOversight(out var type)) OnAlteredStateApplied(type);
        if (!_isLocal)
        {
            _bars.ShowSilence(lines?.LineOf(_player) == PlayerLine.Silent);
            return;
        }

        // Souls change for many reasons, so the counter is updated from the frame and not by events.
        rewards.RefreshHeaderSouls(repository.GetSoulsCurrency(_hero));

        var range = repository.GetDetectionUIModel(_hero);
        _range?.Radius = range.distance;
        _range?.Angle = range.angleDeg;
        hud.Danger.IsOn = _bars.HealthBar.HasLowValue && !hud.IsAnyMenuShown;
    }

    public void OnUpdateSpeed() => Animations.SetSpeed(repository.GetCharacterSpeed(_hero));

    public void OnUpdateDefinitive()
    {
        var frame = runner.CurrentPredictedFrame;
        var isInPlay = Character.TryGetDefinitive(frame, _hero, out var technique) && !frame.Global.IsGameOver;
        Animations.ShowDefinitive(isInPlay ? technique.Value : default);
        if (_isLocal) hud.MobileButtonsManager.SetDefinitiveTechniqueData(repository.GetDefinitiveUIModel(_hero, _definitiveIcon));
    }

    public void OnAutoTechniqueTrigger(int attackCount)
    {
        Animations.TriggerAttack(attackCount);
        Play(eCharacterSound.Attack);
    }

    public void OnDefinitiveTechniqueTrigger()
    {
        if (!_definitiveTrigger.IsNew(runner.CurrentPredictedFrame)) return;

        Animations.DefinitiveTechniqueTrigger();
        Play(eCharacterSound.DefinitiveTechniqueStart);
        Play(eCharacterSound.DefinitiveTechniqueVoice);
    }

    public void OnDefinitiveTechniqueFinish()
    {
        if (_definitiveFinish.IsNew(runner.CurrentPredictedFrame)) Play(eCharacterSound.DefinitiveTechniqueEnd);
    }

    public void OnSkillApplied(string skillId) => _lasting.OnSkillApplied(skillId);

    public void OnSkillAppliedTo(string skillId) => _lasting.OnSkillAppliedTo(skillId);

    public void OnCharacterDamaged(EntityRef attackSource, float damage)
    {
        var health = repository.GetHealthBarUIModel(_hero);
        _bars.RefreshHealth(health);
        hud.ShowBlow(runner, attackSource, damage, _view.Position, viewData.TopWidgetOffset + DamageOffset);
        Animations.Hit();
        viewData.EntityShaker.Shake();
        viewData.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);

        if (!_isLocal) return;

        Play(eCharacterSound.DamageReceived);
        hud.Danger.OnBlow(share: health.maxValue > 0 ? damage / health.maxValue : 1);
    }

    public void OnCharacterHealed(float healAmount)
    {
        var health = repository.GetHealthBarUIModel(_hero);
        _bars.RefreshHealth(health);
        if (health.currentValue >= health.maxValue) return;

        if (_isLocal) hud.ShowHealing(healAmount, _view, viewData.TopWidgetOffset);
        if (_healEffect?.IsPlayingOn(_view) == true) return;
        _healEffect = effects.SpawnAsChild(ParticleUtils.HEAL, _view);
        _healEffect.Play();
        sounds.PlaySound(eGameplaySound.Heal, _view, SoundsSource);
    }

    public void OnCharacterResurrected()
    {
        _bars.RefreshHealth(repository.GetHealthBarUIModel(_hero));
        effects.SpawnAt(ParticleUtils.CHARACTER_RESURRECTED, _view.Position).Play();
        sounds.PlaySound(eGameplaySound.Resurrected, _view, SoundsSource);
    }

    public void OnCharacterDefeated()
    {
        effects.SpawnAt(ParticleUtils.CHARACTER_DEATH, _view.Position).Play();
        Play(eCharacterSound.Death);
    }

    public void OnGameOver(bool isWinner) => Animations.TriggerGameOver(isWinner);

    public void OnCharacterStatModifiedAdded(EStatType type)
    {
        if (type == EStatType.MaxHealth) _bars.RefreshHealthInmediately(repository.GetHealthBarUIModel(_hero));
        if (type == EStatType.MaxShieldCount) OnShieldCooldownUpdated();
    }

    public void OnCharacterStatModifiedRemoved(EStatType type) => OnCharacterStatModifiedAdded(type);

    public void OnAlteredStateApplied(eAlteredStateType type)
    {
        var isNew = _lasting.TryShow(type, viewData.ParticlesSpawnPosition);

        // A state that is already shown doesn't replace the banner. Two states that are renewed at every hit would make it flicker.
        if (_isLocal && alteredStates.HasVisualSettings(type) && (isNew || !hud.NotificationsWidget.Node.Active)
            && !hud.NotificationsWidget.TellsNews)
        {
            var icon = alteredStates.GetAlteredStatesSettings(type)!.simpleSprite;
            hud.NotificationsWidget.ShowWithIcon(icon, alteredStates.GetAlteredStateName(type), BannerSeconds);
        }

        if (!isNew) return;
        if (_isLocal) hud.Header.AlteredStatesWidget.Show(type, _secondsLeftOf ??= SecondsLeftOf);
        if (type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HightlightActivate(eEntityHightlightState.Frozen);
        Animations.Freeze();
    }

    public void OnAlteredStateDeapplied(eAlteredStateType type)
    {
        if (!_lasting.TryHide(type)) return;
        if (_isLocal) hud.Header.AlteredStatesWidget.Hide(type);
        if (type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HighlightDeactivate();
        Animations.Unfreeze();
    }

    public void OnCharacterPickedUpBooster(string boosterId)
    {
        if (boosterId != "") effects.SpawnAt(boosterId + BOOSTER_PICKED_SUFFIX, _view.Position).Play();
        sounds.PlaySound(eGameplaySound.BoosterPicked, _view, SoundsSource);
    }

    public void OnCharacterBoughtRelic(EntityRef relic) => analytics.OnRelicBought(_hero, relic, "Add");

    public void OnCharacterUpgradedRelic(EntityRef relic) => analytics.OnRelicBought(_hero, relic, "Upgrade");

    public void OnStickerSend(int stickerIndex) => _stickers.Show((eStickerType)stickerIndex);

    public void OnShieldActivated()
    {
        StopShieldEffect();
        ShowShield(viewData.ParticlesShieldActivate, eCharacterSound.ShieldSpawn);
        _shieldEffect = Following(viewData.ParticlesShieldIdle);
    }

    public void OnShieldRemoveOneHit() => ShowShield(viewData.ParticlesShieldHit, eCharacterSound.ShieldHit);

    public void OnShieldDeactivated()
    {
        StopShieldEffect();
        ShowShield(viewData.ParticlesShieldDeactivate, eCharacterSound.ShieldBroken);
    }

    public void OnShieldCooldownUpdated() => _bars.RefreshCounter(repository.GetCharacterHudUIModel(_hero));

    public void OnEntityDefeatedProducedCurrency(Vector3 position, int amount, eGameplayCurrencyType currency)
    {
        if (currency == eGameplayCurrencyType.SOULS && amount > 0) rewards.AddSouls(amount, position, viewData.TargetPoint);
    }

    public void OnCharacterStoleCurrency(Vector3 victimPosition, eGameplayCurrencyType currency, int amount) =>
        OnEntityDefeatedProducedCurrency(victimPosition, amount, currency);

    public void OnCharacterCurrencyWasStolen(Vector3 victimPosition, eGameplayCurrencyType currency, int amount) =>
        hud.Header.SoulsCounter.AddFreshNewSouls(-amount);

    float SecondsLeftOf(eAlteredStateType type) =>
        runner.IsSimRunning && runner.TryGetAlteredState(_hero, type, out var state) ? state.DurationTimer.TimeLeft.ToFloat() : 0;

    void Play(eCharacterSound sound) => sounds.PlaySound(_characterType, sound, _view.Position, SoundsSource);

    void ShowShield(string effectId, eCharacterSound sound)
    {
        OnShieldCooldownUpdated();
        Following(effectId);
        Play(sound);
    }

    ParticleEffectView Following(string effectId)
    {
        var effect = effects.SpawnAt(effectId, _view.Position).Follow(_view);
        effect.Play();
        return effect;
    }

    void StopShieldEffect()
    {
        _shieldEffect?.Stop();
        _shieldEffect = null;
    }
}
