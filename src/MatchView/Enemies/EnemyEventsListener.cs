using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Presents one enemy: its visual, its health bar, and how it takes hits.</summary>
sealed class EnemyEventsListener(
    EnemyViewData viewData,
    SimulationRunner runner,
    ICharacterUIModelRepository repository,
    GameplayUISystem hud,
    IParticlesEffectsService effects,
    FighterEffects.Factory effectsFactory,
    IGorvashSoundService sounds) : IFighterEventsListener
{
    readonly Node _view = viewData.Node;
    readonly FighterEffects _lasting = effectsFactory(EntityRef.None, viewData.Node);
    EntityRef _enemy;
    EnemyHealthBar _bar = null!;

    public void OnInitialized(EntityRef entity)
    {
        _enemy = entity;
        viewData.Initialize();
        _lasting.Fighter = entity;
        _bar = hud.EnemyHealthBarWidgetsPool.Spawn();

        // An enemy that is not confirmed yet has no health to read, and is unhurt.
        var health = runner.CurrentVerifiedFrame.Exists(_enemy) ? repository.GetHealthBarUIModel(_enemy) : new FillBarUIModel(false, 1, 1);
        _bar.SetData(health, _view, viewData.TopWidgetOffset);
    }

    public void OnDisposed()
    {
        while (_lasting.TryGetAny(out var type)) OnAlteredStateDeapplied(type);
        _lasting.Leave();
        hud.EnemyHealthBarWidgetsPool.Despawn(_bar);
    }

    public void OnUpdate()
    {
        while (_lasting.TryFindMistake(out var type)) OnAlteredStateDeapplied(type);
        while (_lasting.TryFindOversight(out var type)) OnAlteredStateApplied(type);
        viewData.Shield.Active = ShieldHelpers.HasShield(runner.CurrentPredictedFrame, _enemy);

        // Refreshed in every picture, and not only at a hit, since healing and a changed maximum move the bar too.
        if (runner.CurrentVerifiedFrame.Exists(_enemy)) _bar.Refresh(repository.GetHealthBarUIModel(_enemy));
    }

    /// <summary>Called when the enemy throws something, or begins to wind up.</summary>
    public void OnEnemyAttacks(string enemyType, Vector3 position)
    {
        viewData.EnemyAnimations.Attack();
        sounds.PlaySound(enemyType, eCharacterSound.Attack, position, eGameplaySoundSource.OtherPlayer);
    }

    public void OnEnemyTouches() => viewData.EnemyAnimations.Touch();

    public void OnShieldHit(string enemyType, Vector3 position)
    {
        effects.SpawnAt(FoeEffects.ShieldHit, position).Play();
        sounds.PlaySound(enemyType, eCharacterSound.ShieldHit, position, eGameplaySoundSource.OtherPlayer);
    }

    public void OnEnemyDamaged(EntityRef attackSource, float damage, Vector3 position)
    {
        hud.ShowBlow(runner, attackSource, damage, position, viewData.TopWidgetOffset);
        viewData.EntityShaker.Shake();
        viewData.EnemyAnimations.Hit();
        viewData.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);
        sounds.PlayImpact(runner, attackSource, position);
    }

    public void OnEnemyDefeated(string enemyType, EntityRef attackSource, Vector3 position)
    {
        effects.SpawnAt(ParticleUtils.ENEMY_DEATH, position).Play();
        effects.SpawnAt(viewData.DeathParticles, position).Play();
        sounds.PlayImpact(runner, attackSource, position);
        sounds.PlaySound(enemyType, eCharacterSound.Death, position, runner.SoundSourceOf(attackSource));
    }

    public void OnSkillApplied(string skillId) => _lasting.OnSkillApplied(skillId);

    public void OnSkillAppliedTo(string skillId) => _lasting.OnSkillAppliedTo(skillId);

    public void OnAlteredStateApplied(eAlteredStateType type)
    {
        if (!_lasting.TryShow(type, viewData.ParticlesSpawnPosition) || type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HightlightActivate(eEntityHightlightState.Frozen);
        viewData.EnemyAnimations.Freeze();
    }

    public void OnAlteredStateDeapplied(eAlteredStateType type)
    {
        if (!_lasting.TryHide(type) || type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HighlightDeactivate();
        viewData.EnemyAnimations.Unfreeze();
    }
}
