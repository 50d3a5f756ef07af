/*
 * Turns the events of one enemy into what is seen and heard. OnInitialized takes a health bar from
 * the HUD's pool and creates the tracker of lasting effects, which the other methods need;
 * OnDisposed gives both up. Altered states arrive as events, and OnUpdate corrects what is shown
 * where the tracker finds a difference, through the same two methods.
 */
using System.Numerics;
using Gorvash.Client.Services;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Client.MatchView;

/// Presents one enemy: its visual, its health bar, and how it takes hits.
public sealed class EnemyEventsListener(
    EnemyViewData viewData,
    SimulationRunner runner,
    ICharacterUIModelRepository repository,
    GameplayUISystem hud,
    IParticlesEffectsService effects,
    FighterEffects.Factory effectsFactory,
    IGorvashSoundService sounds) : IFighterEventsListener
{
    readonly Node view = viewData.Node;
    EntityRef enemy;
    FighterEffects lasting = null!;
    EnemyHealthBar bar = null!;

    public void OnInitialized(EntityRef entity)
    {
        enemy = entity;
        viewData.Initialize();
        lasting = effectsFactory(enemy, view);
        bar = hud.EnemyHealthBarWidgetsPool.Spawn();
        bar.Initialize();

        // An enemy that is not confirmed yet has no health to read, and is unhurt.
        var health = runner.CurrentVerifiedFrame.Exists(enemy) ? repository.GetHealthBarUIModel(enemy) : new FillBarUIModel(false, 1, 1);
        bar.SetData(health, view, viewData.TopWidgetOffset);
    }

    /// <summary>
    /// Ends every shown state through the usual path, so that a frozen enemy also loses its
    /// highlight and frozen animation before its bar goes back.
    /// </summary>
    public void OnDisposed()
    {
        while (lasting.TryGetAny(out var type)) OnAlteredStateDeapplied(type);
        hud.EnemyHealthBarWidgetsPool.Despawn(bar);
    }

    /// <summary>
    /// Wrong states are removed before missing ones are added. Each loop runs until the tracker
    /// finds nothing more, so handling a state has to settle it.
    /// </summary>
    public void OnUpdate()
    {
        while (lasting.TryFindMistake(out var type)) OnAlteredStateDeapplied(type);
        while (lasting.TryFindOversight(out var type)) OnAlteredStateApplied(type);
    }

    public void OnEnemyDamaged(EntityRef attackSource, Vector3 position)
    {
        viewData.EntityShaker.Shake();
        viewData.EntityHighlightEffect.HighlightPingPong(eEntityHightlightState.Damage);
        bar.Refresh(repository.GetHealthBarUIModel(enemy));
        sounds.PlayImpact(runner, attackSource, position);
    }

    public void OnEnemyDefeated(string enemyType, EntityRef attackSource, Vector3 position)
    {
        // Spawned at the given position rather than following the enemy, so it doesn't depend on
        // the enemy's node staying.
        effects.SpawnAt(ParticleUtils.ENEMY_DEATH, position).Play();
        viewData.EnemyAnimations.Die();
        sounds.PlayImpact(runner, attackSource, position);
        sounds.PlaySound(enemyType, eCharacterSound.Death, position, runner.SoundSourceOf(attackSource));
    }

    public void OnSkillApplied(string skillId) => lasting.OnSkillApplied(skillId);

    public void OnSkillAppliedTo(string skillId) => lasting.OnSkillAppliedTo(skillId);

    public void OnAlteredStateApplied(eAlteredStateType type)
    {
        // Only a state that the tracker newly agrees to show gets past here, and only Frozen
        // changes the body as well.
        if (!lasting.TryShow(type, viewData.ParticlesSpawnPosition) || type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HightlightActivate(eEntityHightlightState.Frozen);
        viewData.EnemyAnimations.Freeze();
    }

    public void OnAlteredStateDeapplied(eAlteredStateType type)
    {
        // Mirrors the applied case: highlight and animation are released only if the tracker did
        // hide Frozen.
        if (!lasting.TryHide(type) || type != eAlteredStateType.Frozen) return;
        viewData.EntityHighlightEffect.HighlightDeactivate();
        viewData.EnemyAnimations.Unfreeze();
    }
}
