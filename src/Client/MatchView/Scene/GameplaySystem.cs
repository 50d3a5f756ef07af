/*
 * Ties the presentation of a match to the life of its scene. Initialize starts the HUD, the
 * effects, the entity services and the views, Resume lets the late update tick them, and Dispose
 * ends them all. Both disabling and quitting lead to Dispose, and a flag keeps either step from
 * running twice in a row.
 */
using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.Client.MatchView;

/// The root of a match's scene: starts, ticks and ends everything that presents the match.
public sealed class GameplaySystem : Component
{
    [Inject] readonly SimulationRunner runner = null!;
    [Inject] readonly GameplayUISystem hud = null!;
    [Inject] readonly IParticlesEffectsService effects = null!;
    [Inject] readonly IParticlesEffectsEventsListener effectsListener = null!;
    [Inject] readonly IEntityEventsService[] kinds = null!;
    [Inject] readonly AttackEventsService attacks = null!;
    [Inject] readonly IAttackViewDataPoolService attackVisuals = null!;
    [Inject] readonly EntityViewsManager views = null!;

    public bool IsInitialized { get; private set; }
    public bool IsPlaying { get; private set; }

    public void Initialize()
    {
        if (IsInitialized) return;
        hud.Initialize();
        effects.Initialize(effectsListener);
        foreach (var kind in kinds) kind.Initialize();
        attackVisuals.Initialize();
        // Last, because fighters that appear take their widgets from the HUD's pools and may spawn
        // effects.
        views.Initialize();
        IsInitialized = true;
    }

    public void SendReadyCommand()
    {
        var player = runner.GetOwnCharacterPlayerRef();
        runner.Game.SendCommand(player, new Game_PlayerReady { PlayerIndex = player });
    }

    public void Resume() => IsPlaying = true;

    public void Pause() => IsPlaying = false;

    public void Dispose()
    {
        if (!IsInitialized) return;
        IsInitialized = false;
        // First, because listeners that are disposed still return widgets to the HUD's pools.
        views.Dispose();
        hud.Dispose();
        effects.Dispose();
        foreach (var kind in kinds) kind.Dispose();
        attackVisuals.Dispose();
    }

    // Late, because the match has moved by then.
    protected override void OnLateUpdate()
    {
        // Both are needed: Dispose leaves IsPlaying as it was, and Resume may come before
        // Initialize.
        if (!IsPlaying || !IsInitialized) return;
        hud.Tick(Clock.Delta);
        effects.Tick(Clock.Delta);
        attacks.Tick();
    }

    protected override void OnQuit() => Dispose();

    protected override void OnDisabled() => Dispose();
}
